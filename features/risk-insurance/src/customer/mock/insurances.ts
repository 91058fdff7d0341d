/*
 * Builds sample insurances in the shape of the contract's `Insurance`, in one exported list for
 * each kind of payout. Entries are put together by spreading shared parts first and their own
 * fields after them, so a later field replaces an earlier one of the same name. The shared parts
 * sit above the lists because a `const` must be initialised before it is spread. The Danish
 * product names, beneficiaries and contact texts are also the keys of `english`, so a changed text
 * needs the same change there.
 */
import {
  ClassTypeEnum,
  type Insurance,
  InsuranceCategory,
  type InsuranceDetails,
  InsuranceType,
  PremiumClassType,
  ProductGroup,
  TaxationRule,
} from '../../contract/records';

/**
 * Takes whole kroner, not øre: `kroner(675)` gives 675 DKK. Each call makes a new object, so no
 * two entries share an amount.
 */
export const kroner = (amount: number) => ({ amount, currencyCode: 'DKK' });

/**
 * The details shared by the entries that have any. Spreading copies one level deep, so `premium`
 * and `account` are the same objects in all those entries, and a change through one of them would
 * show in the others. Month 11 is December, because `Date` counts months from zero. `satisfies`
 * checks the fields against the contract and still lets the compiler know which ones are present.
 */
const agreement = {
  agreementId: '0055 4356 1290',
  expirationAge: 67,
  expirationDate: new Date(2037, 11, 31).toISOString(),
  premium: {
    insuranceType: InsuranceType.RISK_INSURANCE,
    classType: PremiumClassType.ANNUAL_PREMIUM,
    annualAmount: kroner(675),
    paymentMonth: 'JANUARY',
  },
  account: { accountName: 'Budgetkonto', accountNumber: { regNo: '0055', accountNo: '43561290' } },
} satisfies Partial<InsuranceDetails>;

/**
 * `as const` keeps the type at this one enum member. Without it, the property would widen to the
 * whole enum when spread.
 */
const risk = { insuranceType: InsuranceType.RISK_INSURANCE } as const;
/**
 * For yearly payouts on death. The first entry below has another category and therefore spreads
 * `risk` instead.
 */
const death = { ...risk, insuranceCategory: InsuranceCategory.DEATH } as const;

/** Insurances that pay every year after the customer's death. */
export const mockRiskInsurances: readonly Insurance[] = [
  {
    ...risk,
    classType: ClassTypeEnum.PAYOUT_UNTIL_SPECIFIC_AGE_INSURANCE,
    insuranceCategory: InsuranceCategory.BOERNERENTE,
    amount: kroner(24_000),
    provider: 'Quillmar',
    terminationAge: 330,
    includedInSum: true,
    taxationRule: TaxationRule.TAX_OBLIGATORY,
    details: {
      ...agreement,
      id: 'someIdForChildContinualDeathInsurance',
      productGroup: ProductGroup.PROVIDER_QUILLMAR_FOR_SELF_EMPLOYED,
      productName: 'Quillsafe ved død børnerente',
    },
  },
  {
    ...death,
    classType: ClassTypeEnum.PAYOUT_FOR_SPECIFIC_NUMBER_OF_YEARS_INSURANCE,
    amount: kroner(12_000),
    lumpAmount: kroner(120_000),
    provider: 'Quillmar',
    durationInYears: 10,
    includedInSum: true,
    taxationRule: TaxationRule.TAX_OBLIGATORY,
    details: {
      ...agreement,
      id: 'someIdForContinualDeathInsurance',
      productName: 'Quillsafe ved død',
      beneficiary: 'Nærmeste pårørende',
      bankPledge: 'Kelvora Bank',
    },
  },
  {
    ...death,
    classType: ClassTypeEnum.PAYOUT_FOR_SPECIFIC_NUMBER_OF_YEARS_INSURANCE,
    amount: kroner(12_000),
    lumpAmount: kroner(120_000),
    provider: 'Fagenes Pensionskasse',
    durationInYears: 10,
    includedInSum: false,
    taxationRule: TaxationRule.TAX_EXEMPT,
  },
  {
    ...death,
    classType: ClassTypeEnum.PAYOUT_FOR_SPECIFIC_NUMBER_OF_YEARS_INSURANCE,
    amount: kroner(20_000),
    lumpAmount: kroner(240_000),
    provider: 'Brevika Bank',
    durationInYears: 12,
    includedInSum: true,
    taxationRule: TaxationRule.TAXABLE,
  },
  {
    ...death,
    classType: ClassTypeEnum.PAYOUT_INDEFINITELY_INSURANCE,
    amount: kroner(140_000),
    provider: 'Statens Pension',
    includedInSum: true,
    taxationRule: TaxationRule.TAXABLE,
  },
  {
    ...death,
    classType: ClassTypeEnum.PAYOUT_UNTIL_SPECIFIC_AGE_INSURANCE,
    amount: kroner(32_100),
    provider: 'Statens Pension',
    terminationAge: 21,
    includedInSum: false,
    taxationRule: TaxationRule.TAXABLE,
  },
];

/**
 * Builds the fields that the Quillmar entries have in common; the caller adds the type, class,
 * amount and taxation. `own` comes last, so it can add details or replace shared ones. The id
 * follows from the category: a value `CRITICAL_ILLNESS` would give `quillsafe-critical-illness`.
 * Two entries of the same category would therefore get the same id unless `own` sets one.
 */
const quillmar = (category: InsuranceCategory, name: string, own: Partial<InsuranceDetails> = {}) => ({
  insuranceCategory: category,
  provider: 'Quillmar',
  includedInSum: true,
  details: { ...agreement, id: `quillsafe-${category.toLowerCase().replaceAll('_', '-')}`, productName: name, ...own },
});

/**
 * Recurring payouts for lost income; the single payout of the same category is in
 * `lostIncomeOnceInsurances`. The second entry has no `details`, so the list covers insurances
 * with and without them.
 */
export const lostIncomeInsurances: readonly Insurance[] = [
  {
    ...risk,
    ...quillmar(InsuranceCategory.LOSS_OF_WAGE_EARNING_CAPACITY, 'Quillsafe ved sygdom', { waitingPeriod: 3 }),
    classType: ClassTypeEnum.PAYOUT_UNTIL_SPECIFIC_AGE_INSURANCE,
    amount: kroner(216_000),
    terminationAge: 67,
    taxationRule: TaxationRule.TAXABLE,
  },
  {
    ...risk,
    insuranceCategory: InsuranceCategory.LOSS_OF_WAGE_EARNING_CAPACITY,
    classType: ClassTypeEnum.MONTHLY_INSURANCE,
    amount: kroner(72_000),
    provider: 'Fagenes Pensionskasse',
    includedInSum: true,
    taxationRule: TaxationRule.TAXABLE,
  },
];

/**
 * Base for the insurances that pay a single amount. Tax-exempt is just the default: an entry can
 * replace it after the spread.
 */
const once = { ...risk, classType: ClassTypeEnum.ONE_TIME_INSURANCE, taxationRule: TaxationRule.TAX_EXEMPT } as const;

/**
 * Shares its category with `lostIncomeInsurances`, so the class type is what tells the two kinds
 * of payout apart.
 */
export const lostIncomeOnceInsurances: readonly Insurance[] = [
  {
    ...once,
    insuranceCategory: InsuranceCategory.LOSS_OF_WAGE_EARNING_CAPACITY,
    amount: kroner(100_000),
    provider: 'Fagenes Pensionskasse',
    includedInSum: true,
  },
];

/**
 * Both entries keep the tax exemption from `once`, since `quillmar` sets no taxation.
 */
export const criticalIllnessInsurances: readonly Insurance[] = [
  { ...once, ...quillmar(InsuranceCategory.CRITICAL_ILLNESS, 'Quillsafe ved kritisk sygdom'), amount: kroner(150_000) },
  {
    ...once,
    insuranceCategory: InsuranceCategory.CRITICAL_ILLNESS,
    amount: kroner(100_000),
    provider: 'Fagenes Pensionskasse',
    includedInSum: true,
  },
];

/**
 * The first entry sets `taxationRule` after spreading `once`, which turns tax-exempt into
 * tax-obligatory. Placed before the spread, it would be overwritten again. The second entry keeps
 * the exemption.
 */
export const deathOnceInsurances: readonly Insurance[] = [
  {
    ...once,
    ...quillmar(InsuranceCategory.DEATH, 'Quillsafe ved død', { beneficiary: 'Nærmeste pårørende' }),
    amount: kroner(800_000),
    taxationRule: TaxationRule.TAX_OBLIGATORY,
  },
  {
    ...once,
    insuranceCategory: InsuranceCategory.DEATH,
    amount: kroner(450_000),
    provider: 'Fagenes Pensionskasse',
    includedInSum: true,
  },
];

/**
 * `insuredName` passes through the third argument of `quillmar` and ends up in `details`.
 */
export const crossLifeInsurances: readonly Insurance[] = [
  {
    ...once,
    ...quillmar(InsuranceCategory.KRYDSLIV, 'Quillsafe krydsliv', { insuredName: 'Jonas Vestermark' }),
    amount: kroner(500_000),
  },
];

/**
 * Doesn't spread `risk` or `once`: a health insurance has its own type and here no category, class
 * or amount. How to reach the provider is part of `details`.
 */
export const healthInsurances: readonly Insurance[] = [
  {
    insuranceType: InsuranceType.HEALTH_INSURANCE,
    provider: 'Halmora',
    extendsToChildren: true,
    details: {
      ...agreement,
      id: 'halmora-health',
      productName: 'Halmora Sundhed',
      contact: {
        link: 'https://www.halmora.example/sundhed',
        title: 'Ring til Halmora',
        icon: 'halmora',
        contactTitle: 'Halmora Sundhed',
        callInformationText: 'Telefonen er åben på hverdage fra 8 til 20.',
        phoneNumber: { countryCode: '+45', number: '85126000' },
      },
    },
  },
];
