import { kroner } from '@tx-q7700/corvelle-sdk/mock';
import type { PaymentFrequency, PensionProvider, PensionSavingsResponse, ProductGroup, SavingsItem } from '../records';

/** Of the bank's partner: known without a report from the national service. */
const partnerScheme: SavingsItem = {
  id: 'quillmar-2207-418',
  providerName: 'Quillmar',
  savedAmount: kroner(1_284_650),
  hasDetails: true,
  detailsMustBeFetchedFromSeparateEndpoint: false,
  excludedSaving: false,
  dataDelivered: true,
  pensionCoverageTypes: ['Ratepension', 'Livrente'],
  beingPaidOut: false,
  earliestPossiblePayoutAge: 65,
  accountStatementCanBeFetchedFromSeparateEndpoint: true,
  providerAgreementId: '2207-418',
  pensionSchemaType: 'EMPLOYER_PAID_PENSION',
  pensionProvider: 'QUILLMAR' as PensionProvider,
  paymentAgreement: {
    employerAnnualAmount: kroner(62_400),
    customerAnnualAmount: kroner(31_200),
    lastPaymentDate: '2026-11-30',
    paymentFrequency: 'MONTHLY' as PaymentFrequency,
  },
  payment: {
    yearToDateAmount: kroner(41_800),
    maxTaxDeductibleAmount: kroner(65_500),
    difference: kroner(23_700),
    frequency: 'MONTHLY' as PaymentFrequency,
  },
  payout: {
    agreedUponPayoutAge: 68,
    agreedUponPayoutDate: '2053-06-01',
    earliestPossiblePayoutAge: 65,
    earliestPossiblePayoutDate: '2050-06-01',
    latestPossiblePayoutAge: 88,
    latestPossiblePayoutDate: '2073-06-01',
  },
  investmentChoice: {
    investmentProfile: 'Middel risiko',
    investedAmount: kroner(1_240_000),
    percentageInvestedInTheLowRiskFund: 37.5,
    percentageInvestedInTheHighRiskFund: 62.5,
    climateFocusedInvestmentPercentage: 25,
    customerCapitalAmount: kroner(44_650),
  },
  beneficiaries: [{ name: 'Jonas Vestermark' }, { name: 'Alma Vestermark' }],
  linkToBeneficiary: { url: 'https://minside.quillmar.example/begunstigelse', linkText: 'Se eller ret hos Quillmar' },
};

const businessScheme: SavingsItem = {
  id: 'quillmar-5130-077',
  providerName: 'Quillmar Erhverv',
  savedAmount: kroner(218_300),
  hasDetails: true,
  detailsMustBeFetchedFromSeparateEndpoint: true,
  excludedSaving: false,
  dataDelivered: true,
  pensionCoverageTypes: ['Aldersopsparing'],
  beingPaidOut: false,
  earliestPossiblePayoutAge: 62,
  pensionProvider: 'QUILLMAR' as PensionProvider,
};

const otherSchemes: SavingsItem[] = [
  {
    id: 'halmora-88120',
    providerName: 'Halmora Pension',
    savedAmount: kroner(402_900),
    hasDetails: false,
    detailsMustBeFetchedFromSeparateEndpoint: false,
    excludedSaving: false,
    dataDelivered: true,
    pensionCoverageTypes: ['Livrente'],
    beingPaidOut: false,
    earliestPossiblePayoutAge: 65,
  },
  {
    id: 'tjenestemand-1',
    providerName: 'Tjenestemandspension',
    hasDetails: false,
    detailsMustBeFetchedFromSeparateEndpoint: false,
    excludedSaving: true,
    dataDelivered: true,
    pensionCoverageTypes: ['Livsvarig pension'],
    beingPaidOut: false,
    earliestPossiblePayoutAge: 60,
  },
  {
    id: 'fjordliv-3',
    providerName: 'Fjordliv Arbejdsmarkedspension',
    hasDetails: false,
    detailsMustBeFetchedFromSeparateEndpoint: false,
    excludedSaving: false,
    dataDelivered: false,
    beingPaidOut: false,
  },
];

/** What the list holds in part only. */
const businessSchemeWithDetails: SavingsItem = {
  ...businessScheme,
  providerAgreementId: '5130-077',
  pensionSchemaType: 'PRIVATE_PENSION',
  productGroup: 'PROVIDER_QUILLMAR_FOR_SELF_EMPLOYED' as ProductGroup,
  payment: { yearToDateAmount: kroner(8_600), frequency: 'ANNUALLY' as PaymentFrequency },
  payout: { agreedUponPayoutAge: 67, earliestPossiblePayoutAge: 62, earliestPossiblePayoutDate: '2047-06-01' },
  beneficiaries: [{ name: 'Nærmeste pårørende' }],
};

export const mockSavingsItemWithDetails = (id: string): SavingsItem =>
  id === partnerScheme.id ? partnerScheme : { ...businessSchemeWithDetails, id };

const healthDeclarations = [
  { url: 'https://www.quillmar.example/helbred/ny-ordning', linkText: 'Helbredserklæring til en ny ordning' },
  { url: 'https://www.quillmar.example/helbred/mere-daekning', linkText: 'Helbredserklæring til mere dækning' },
];

/** Without a report the bank knows its partner's schemes alone. */
export function mockSavings(reportDate: string | undefined): PensionSavingsResponse {
  const savings = [...(reportDate ? otherSchemes : []), businessScheme, partnerScheme];
  const total = savings.reduce((sum, { savedAmount }) => sum + (savedAmount?.amount ?? 0), 0);
  return { savings, totalAmount: kroner(total), reportDate, customerAge: 41, healthDeclarations };
}
