import { mockState } from '../../../mock/contract';
import type { WireOverview } from '../recurring-payments-gateway';

type Agreement = WireOverview['paymentServices'][number];

/** The customer's direct-debit agreements; whoever answers for one of them changes it here. */
export const mockAgreements = mockState((): Agreement[] => [
  {
    internalNo: '1001',
    agreementNo: '1',
    creditorName: 'Strømlid Energi',
    customerAgreementName: 'Strøm derhjemme',
    account: { accountName: 'Budgetkonto', shadowAccountName: 'Faste udgifter' },
  },
  {
    internalNo: '1002',
    agreementNo: '1',
    creditorName: 'Boligforeningen Søengen',
    account: { accountName: 'Budgetkonto', shadowAccountName: 'Faste udgifter' },
  },
  {
    internalNo: '1003',
    agreementNo: '2',
    creditorName: 'Tonelys Mobil',
    customerAgreementName: 'Frejas telefon',
    status: 'Ophører 31.12.',
    cancellationDate: '31.12.',
    account: { accountName: 'Lønkonto' },
  },
]);
