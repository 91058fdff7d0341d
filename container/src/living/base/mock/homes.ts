import type { Home } from '../../site/contract';
import type { LoansSummary } from '../contract';

const noDocument = '00000000-0000-0000-0000-000000000000';

/** The customer's homes with the bank's own loans; all mock answers about homes and loans speak of these. */
export const mockHomes = [
  {
    propertyNo: '1000000090',
    name: 'Lindeallé 14, 8000 Aarhus C',
    loans: [
      {
        documentId: '5c1c9a52-6a0e-4c39-9d0f-0f1f6a7b2d01',
        loanId: 101,
        accountNo: '7170 2000101',
        shortName: 'F5 2,41 % med afdrag',
        creditorName: 'Kelvora Realkredit',
        monthlyPaymentBeforeTax: '11.482 kr.',
        outstandingDebt: '2.318.400 kr.',
        outstandingDebtDate: '30.09.2024',
        openForRateFixing: true,
        accessToRefinance: true,
        inFrozenZone: false,
        firstRateFixingDate: '01.01.2025',
      },
      {
        documentId: '5c1c9a52-6a0e-4c39-9d0f-0f1f6a7b2d02',
        loanId: 102,
        accountNo: '7170 2000102',
        shortName: 'Fast rente 4,00 % 2053',
        creditorName: 'Kelvora Realkredit',
        monthlyPaymentBeforeTax: '6.015 kr.',
        outstandingDebt: '1.201.600 kr.',
        outstandingDebtDate: '30.09.2024',
        accessToRefinance: true,
      },
    ],
  },
  {
    propertyNo: '1000000089',
    name: 'Fjordvej 3, 4300 Holbæk',
    loans: [
      {
        documentId: '5c1c9a52-6a0e-4c39-9d0f-0f1f6a7b2d03',
        loanId: 103,
        accountNo: '7170 2000103',
        shortName: 'F3 2,68 % uden afdrag',
        creditorName: 'Kelvora Realkredit',
        monthlyPaymentBeforeTax: '9.940 kr.',
        outstandingDebt: '4.110.000 kr.',
        outstandingDebtDate: '30.09.2024',
        accessToRefinance: true,
        inFrozenZone: true,
        firstRateFixingDate: '01.04.2025',
      },
      {
        documentId: noDocument,
        loanId: 104,
        accountNo: '7170 1000104',
        shortName: 'Boliglån',
        creditorName: 'Kelvora Bank',
        monthlyPaymentBeforeTax: '4.200 kr.',
        irregularPayment: true,
        outstandingDebt: '650.000 kr.',
        outstandingDebtDate: '30.09.2024',
        accessToRefinance: false,
      },
    ],
  },
] as const satisfies readonly Home[];

export const mockLoansSummary: LoansSummary = {
  repaidAmount: '1.240.000 kr.',
  repaidRatio: 13,
  monthlyPaymentsBeforeTax: '31.637 kr.',
  outstandingDebt: '8.280.000 kr.',
  outstandingDebtInfo: [{ shortLoanName: 'Boliglån', outstandingDebtDate: '30.09.2024' }],
};
