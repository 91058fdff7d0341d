import { accountsOf, customerOf, findAccount } from '@tx-q7700/corvelle-sdk/mock';
import { type MockRequestInfo, mockState } from '../../../mock/contract';
import type { WireOverview } from '../recurring-payments-gateway';

type Agreement = WireOverview['paymentServices'][number];

interface MockAgreement extends Omit<Agreement, 'account'> {
  /** The public id of the account or shadow account that pays. */
  readonly paidFrom: string;
  readonly pbsNumber: string;
  readonly debtorGroup: string;
  readonly customerNumber: string;
  /** A new agreement has no payments yet. */
  readonly isNew?: boolean;
}

/** Returns the account's current name, which the customer may have changed. */
export function nameAccount(info: MockRequestInfo, publicId: string) {
  const { main, part } = findAccount(info, publicId);
  return { accountName: main?.name ?? '', shadowAccountName: part?.name };
}

/** The customer's direct debit agreements. All mock answers read and change them here. */
export const mockAgreements = mockState((info): MockAgreement[] => {
  const [salary, budget] = customerOf(info).accounts;
  const bills = budget.shadowAccounts[0].publicId;
  const agreement = (no: number, creditorName: string, paidFrom: string, own: Partial<MockAgreement> = {}) => ({
    internalNo: `${no}`,
    agreementNo: '1',
    creditorName,
    paidFrom,
    pbsNumber: `0${no}482`,
    debtorGroup: '00001',
    customerNumber: `${no * 7919}`,
    ...own,
  });
  return [
    agreement(1001, 'Strømlid Energi', bills, { customerAgreementName: 'Strøm derhjemme' }),
    agreement(1002, 'Boligforeningen Søengen', bills),
    agreement(1003, 'Tonelys Mobil', salary.publicId, {
      agreementNo: '2',
      customerAgreementName: 'Frejas telefon',
      status: 'Ophører 31.12.',
      cancellationDate: '31.12.',
    }),
  ];
});

export const readAgreements = (info: MockRequestInfo): Agreement[] =>
  mockAgreements(info).map(
    ({ internalNo, agreementNo, creditorName, customerAgreementName, status, cancellationDate, paidFrom }) => ({
      internalNo,
      agreementNo,
      creditorName,
      customerAgreementName,
      status,
      cancellationDate,
      account: nameAccount(info, paidFrom),
    }),
  );

/**
 * Finds an account by the numbers in a request. `shadowAccountId` is the position among the visible shadow accounts.
 */
export function findPayingAccount(
  info: MockRequestInfo,
  { accountNo, shadowAccountId }: { readonly accountNo: string | number; readonly shadowAccountId?: string },
): string | undefined {
  const account = accountsOf(info).find((each) => Number(each.accountNo) === Number(accountNo));
  const part = account?.shadowAccounts.filter(({ isVisible }) => isVisible)[Number(shadowAccountId) - 1];
  return (part ?? account)?.publicId;
}
