export interface MockLoan {
  id: number;
  documentId: string;
  name: string;
  /** In percent per year. */
  rate: number;
  debt: number;
  /** What the customer pays each month, before tax. */
  payment: number;
  isInterestOnly?: boolean;
  /** The quarter in which the interest rate is fixed again. 0 is the current quarter. */
  rateFixingQuarter?: number;
  /** True for a loan with the bank itself. Mortgages are with its partner. */
  isOfBank?: boolean;
}

export interface MockHome {
  propertyNo: string;
  street: string;
  houseNo: string;
  postalCode: string;
  city: string;
  value: number;
  loans: readonly MockLoan[];
}

export const addressOf = ({ street, houseNo, postalCode, city }: Omit<MockHome, 'propertyNo' | 'value' | 'loans'>) =>
  `${street} ${houseNo}, ${postalCode} ${city}`;

const documentId = (id: number) => `5c1c9a52-6a0e-4c39-9d0f-0f1f6a7b2d0${id % 100}`;

export const homesOfKarla: readonly MockHome[] = [
  {
    propertyNo: '1000000090',
    street: 'Lindeallé',
    houseNo: '14',
    postalCode: '8000',
    city: 'Aarhus C',
    value: 4_795_000,
    loans: [
      {
        id: 101,
        documentId: documentId(101),
        name: 'F5 2,41 % med afdrag',
        rate: 2.41,
        debt: 2_318_400,
        payment: 11_482,
        rateFixingQuarter: 2,
      },
      {
        id: 102,
        documentId: documentId(102),
        name: 'Fast rente 4,00 % 2053',
        rate: 4,
        debt: 1_201_600,
        payment: 6_015,
      },
    ],
  },
  {
    propertyNo: '1000000089',
    street: 'Fjordvej',
    houseNo: '3',
    postalCode: '4300',
    city: 'Holbæk',
    value: 5_145_000,
    loans: [
      {
        id: 103,
        documentId: documentId(103),
        name: 'F3 2,68 % uden afdrag',
        rate: 2.68,
        debt: 4_110_000,
        payment: 9_940,
        isInterestOnly: true,
        rateFixingQuarter: 1,
      },
      {
        id: 104,
        documentId: '00000000-0000-0000-0000-000000000000',
        name: 'Boliglån',
        rate: 4.95,
        debt: 650_000,
        payment: 4_200,
        isOfBank: true,
      },
    ],
  },
];
