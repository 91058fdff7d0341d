/*
 * Builds the gateway's answers about pension schemes from the mock customer of a visit. Each
 * pension becomes a plain item, and two known ids get extra fields that make them schemes of the
 * partner. The list answer chooses and orders the items by whether there is a report; the details
 * answer adds what the list leaves out. Amounts in the list and its total come from the same
 * items.
 */
import { customerOf, kroner, type MockPension, pensionsOf, visitedAt } from '@tx-q7700/corvelle-sdk/mock';
import type { PaymentFrequency, PensionProvider, PensionSavingsResponse, ProductGroup, SavingsItem } from '../records';

/**
 * These ids must match those of the mock customer's pensions. Without a match, a scheme stays a
 * plain item without details.
 */
const QUILLMAR = 'quillmar-2207-418';
const QUILLMAR_BUSINESS = 'quillmar-5130-077';

/** A scheme at the bank's pension partner. The bank knows it even if the customer has never fetched a report. */
const partnerScheme: Partial<SavingsItem> = {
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

/**
 * Says that details exist but must be fetched separately, so the list shows this scheme without
 * them and the details request has something to add.
 */
const businessScheme: Partial<SavingsItem> = {
  hasDetails: true,
  detailsMustBeFetchedFromSeparateEndpoint: true,
  excludedSaving: false,
  dataDelivered: true,
  pensionCoverageTypes: ['Aldersopsparing'],
  beingPaidOut: false,
  earliestPossiblePayoutAge: 62,
  pensionProvider: 'QUILLMAR' as PensionProvider,
};

/**
 * A pension without a saved amount is marked as excluded, has no amount, and gets 60 as its
 * earliest payout age instead of 65. Details are off unless one of the two partner schemes turns
 * them on.
 */
function toItem({ id, provider: providerName, product, saved }: MockPension): SavingsItem {
  const item: SavingsItem = {
    id,
    providerName,
    savedAmount: saved === undefined ? undefined : kroner(saved),
    hasDetails: false,
    detailsMustBeFetchedFromSeparateEndpoint: false,
    excludedSaving: saved === undefined,
    dataDelivered: true,
    pensionCoverageTypes: [product],
    beingPaidOut: false,
    earliestPossiblePayoutAge: saved === undefined ? 60 : 65,
  };
  // The scheme's fields are spread last, so they replace the defaults above, while the id,
  // provider name and saved amount are kept from the pension.
  if (id === QUILLMAR) return { ...item, ...partnerScheme };
  return id === QUILLMAR_BUSINESS ? { ...item, ...businessScheme } : item;
}
/** A scheme whose provider has sent no data yet. */
const undelivered: SavingsItem = {
  id: 'fjordliv-3',
  providerName: 'Fjordliv Arbejdsmarkedspension',
  hasDetails: false,
  detailsMustBeFetchedFromSeparateEndpoint: false,
  excludedSaving: false,
  dataDelivered: false,
  beingPaidOut: false,
};

/** Details that are missing in the list of schemes. */
const businessDetails: Partial<SavingsItem> = {
  providerAgreementId: '5130-077',
  pensionSchemaType: 'PRIVATE_PENSION',
  productGroup: 'PROVIDER_QUILLMAR_FOR_SELF_EMPLOYED' as ProductGroup,
  payment: { yearToDateAmount: kroner(8_600), frequency: 'ANNUALLY' as PaymentFrequency },
  payout: { agreedUponPayoutAge: 67, earliestPossiblePayoutAge: 62, earliestPossiblePayoutDate: '2047-06-01' },
  beneficiaries: [{ name: 'Nærmeste pårørende' }],
};

/**
 * Also answers for ids that the customer doesn't have, by falling back to the second pension or
 * else the first. The customer must have at least one pension.
 */
export function mockSavingsItemWithDetails(id: string, visit?: object): SavingsItem {
  const { pensions } = customerOf(visit);
  const item = toItem(pensions.find((pension) => pension.id === id) ?? pensions[1] ?? pensions[0]!);
  // The first partner scheme already has its details. Others get the business details, and the
  // requested id is put back last, because a fallback item has a different one.
  return id === QUILLMAR ? item : { ...item, ...businessDetails, id };
}

/**
 * The link texts are also keys of the English translations, so a text changed here must be changed
 * there as well.
 */
const healthDeclarations = [
  { url: 'https://www.quillmar.example/helbred/ny-ordning', linkText: 'Helbredserklæring til en ny ordning' },
  { url: 'https://www.quillmar.example/helbred/mere-daekning', linkText: 'Helbredserklæring til mere dækning' },
];

/**
 * Without a report, the bank only knows its own accounts and the schemes at its partner. The partner's schemes come
 * last.
 */
export function mockSavings(reportDate: string | undefined, visit?: object): PensionSavingsResponse {
  const customer = customerOf(visit);
  const { age: customerAge } = customer;
  const pensions = pensionsOf(customer, visitedAt(visit));
  // Only the two partner schemes set this field; plain items carry just the provider's name.
  const isOfPartner = ({ pensionProvider }: SavingsItem) => !!pensionProvider;
  const own = pensions.filter(({ isOfBank }) => isOfBank).map(toItem);
  const items = pensions.filter(({ isOfBank }) => !isOfBank).map(toItem);
  // The undelivered scheme is among the others, so it too appears only when there is a report.
  const others = [...items.filter((item) => !isOfPartner(item)), undelivered];
  // The filter has made a new array, so reversing it does not disturb the items.
  const savings = [...own, ...(reportDate ? others : []), ...items.filter(isOfPartner).reverse()];
  // Adds up only the schemes in this answer, so the total grows once a report brings in the
  // others. A missing amount counts as 0: 100, none and 50 make 150.
  const total = savings.reduce((sum, { savedAmount }) => sum + (savedAmount?.amount ?? 0), 0);
  return { savings, totalAmount: kroner(total), reportDate, customerAge, healthDeclarations };
}
