import type { Amount } from '@tx-q7700/corvelle-sdk';

/** How an insurance pays out. */
export enum ClassTypeEnum {
  MONTHLY_INSURANCE = 'MONTHLY_INSURANCE',
  ONE_TIME_INSURANCE = 'ONE_TIME_INSURANCE',
  PAYOUT_FOR_SPECIFIC_NUMBER_OF_YEARS_INSURANCE = 'PAYOUT_FOR_SPECIFIC_NUMBER_OF_YEARS_INSURANCE',
  PAYOUT_UNTIL_SPECIFIC_AGE_INSURANCE = 'PAYOUT_UNTIL_SPECIFIC_AGE_INSURANCE',
  PAYOUT_INDEFINITELY_INSURANCE = 'PAYOUT_INDEFINITELY_INSURANCE',
}

/** What an insurance covers. */
export enum InsuranceCategory {
  LOSS_OF_WAGE_EARNING_CAPACITY = 'LOSS_OF_WAGE_EARNING_CAPACITY',
  DEATH = 'DEATH',
  CRITICAL_ILLNESS = 'CRITICAL_ILLNESS',
  /** The children's pension on death. */
  BOERNERENTE = 'BOERNERENTE',
  /** Cross-life: pays out to each other's survivors. */
  KRYDSLIV = 'KRYDSLIV',
}

export enum InsuranceType {
  RISK_INSURANCE = 'RISK_INSURANCE',
  HEALTH_INSURANCE = 'HEALTH_INSURANCE',
}

export enum ProductGroup {
  PROVIDER_QUILLMAR_FOR_SELF_EMPLOYED = 'PROVIDER_QUILLMAR_FOR_SELF_EMPLOYED',
}

export enum TaxationRule {
  TAXABLE = 'TAXABLE',
  TAX_OBLIGATORY = 'TAX_OBLIGATORY',
  TAX_EXEMPT = 'TAX_EXEMPT',
}

export enum PremiumClassType {
  ANNUAL_PREMIUM = 'ANNUAL_PREMIUM',
  MONTHLY_PREMIUM = 'MONTHLY_PREMIUM',
}

export enum DebtCategory {
  MORTGAGE = 'MORTGAGE',
  CREDIT_LOAN = 'CREDIT_LOAN',
  VEHICLE = 'VEHICLE',
  BUSINESS = 'BUSINESS',
}

/** How a request for the cover ended. */
export enum HttpStatusCode {
  AllWentWell = 0,
  Unauthorized = 401,
  UnknownError = -1,
}

export type Month =
  | 'JANUARY'
  | 'FEBRUARY'
  | 'MARCH'
  | 'APRIL'
  | 'MAY'
  | 'JUNE'
  | 'JULY'
  | 'AUGUST'
  | 'SEPTEMBER'
  | 'OCTOBER'
  | 'NOVEMBER'
  | 'DECEMBER';

export interface InsurancePremium {
  insuranceType?: InsuranceType;
  classType?: PremiumClassType;
  /** Set for an annual premium. */
  annualAmount?: Amount;
  /** Set for a monthly premium. */
  monthlyAmount?: Amount;
  /** Set for an annual premium. */
  paymentMonth?: Month;
}

interface PaymentAccount {
  accountName?: string;
  accountNumber?: { regNo: string; accountNo: string };
}

/** How to reach the provider; the texts may be translation keys. */
export interface InsuranceContact {
  link?: string;
  title?: string;
  /** Name of one of the application's own icons. */
  icon?: string;
  contactTitle?: string;
  callInformationText?: string;
  supplementaryCallInformationText?: string;
  phoneNumber?: { countryCode?: string; number: string };
}

export interface InsuranceDetails {
  /** The details page stands at "/details/" followed by it. */
  id: string;
  productGroup?: ProductGroup;
  productName?: string;
  /** The number that the customer knows the agreement by. */
  agreementId?: string;
  expirationAge?: number;
  expirationDate?: string;
  beneficiary?: string;
  /** The one to whom the insurance is pledged. */
  bankPledge?: string;
  insuredName?: string;
  /** Counted in months. */
  waitingPeriod?: number;
  premium?: InsurancePremium;
  /** The account that pays the premium. */
  account?: PaymentAccount;
  contact?: InsuranceContact;
}

export interface Insurance {
  insuranceType?: InsuranceType;
  classType?: ClassTypeEnum;
  insuranceCategory?: InsuranceCategory;
  /** The provider's name. */
  provider?: string;
  /** The sum of a one-time insurance, the yearly payout of the others. */
  amount?: Amount;
  /** The total of a yearly payout over all its years. */
  lumpAmount?: Amount;
  /** The number of years for which a payout goes on. */
  durationInYears?: number;
  /** The age at which a payout ends. */
  terminationAge?: number;
  /** Counts in the sums and graphs. */
  includedInSum?: boolean;
  taxationRule?: TaxationRule;
  /** Only set for a health insurance. */
  extendsToChildren?: boolean;
  /** Only there when they can be opened. */
  details?: InsuranceDetails;
}

/** What is paid while the customer cannot work. */
interface LossOfWageEarningCapacityCoverage {
  monthlyAmount?: Amount;
  annualAmount?: Amount;
  continualInsurances: Insurance[];
  oneTimeAmount?: Amount;
  oneTimeInsurances: Insurance[];
}

interface DeathCoverage {
  /** The sum before tax; measured against the yearly income. */
  summedAmount: Amount;
  /** The sum after tax; measured against the debt. */
  summedNetAmount: Amount;
  oneTimeAmount?: Amount;
  oneTimeInsurances: Insurance[];
  /** Yearly payouts, and their total over all years. */
  annualAmount?: Amount;
  lumpAmount?: Amount;
  continualInsurances: Insurance[];
  crossLifeAmount?: Amount;
  crossLifeInsurances: Insurance[];
}

export interface CriticalIllnessCoverage {
  oneTimeAmount?: Amount;
  oneTimeInsurances: Insurance[];
}

/** In kroner. */
export interface Income {
  monthlyIncome: number;
  yearlyIncome: number;
}

/** What the tax authority says of a customer's income. */
export interface EIncome {
  incomeUnavailable?: boolean;
  basisIncomeMonthlyAmount?: number;
  basisIncomeYearlyAmount?: number;
  /** When the tax authority made the figure. */
  createDate?: string;
  /** When the customer consented to its use. */
  consentDate?: string;
}

export interface DebtItem {
  category?: DebtCategory;
  title?: string;
  subtitle?: string;
  amount?: Amount;
}

export interface CustomerDebt {
  /** Negative when there is debt. */
  sum: Amount;
  debts?: DebtItem[];
  /** Part of the debt could not be read. */
  accountsUnavailable?: boolean;
  mortgagesUnavailable?: boolean;
  /** The partner may see it. */
  shareableWithPartner?: boolean;
}

/** One customer's cover. */
export interface RiskInsuranceCustomer {
  customerId?: string;
  name?: string;
  age?: number;
  /** When the report on pensions with other providers was last fetched; null without a report. */
  pensionInfoLastUpdated?: string | null;
  /** Providers that did not answer when it was fetched. */
  failedProviders: unknown[];
  lossOfWageEarningCapacityCoverage: LossOfWageEarningCapacityCoverage;
  deathCoverage: DeathCoverage;
  criticalIllnessCoverage: CriticalIllnessCoverage;
  healthInsurances?: Insurance[];
  coveredByHealthInsurance?: boolean;
  coveredByChildInsurance?: boolean;

  /** Only an adviser's list of customers has this and the next two. */
  income?: Income;
  eIncome?: EIncome;
  debt?: CustomerDebt;
}

export interface RiskInsuranceResponse {
  primaryCustomer: RiskInsuranceCustomer;
  /** The partner. */
  secondaryCustomer?: RiskInsuranceCustomer;
  /** The cover on death is measured against so many yearly incomes. */
  recommendedYearsOfIncomeInCaseOfDeath?: number;
  validPartnerData?: boolean;
}

export interface DebtResponse {
  primaryCustomer?: { debt?: CustomerDebt };
  secondaryCustomer?: { debt?: CustomerDebt };
  validPartnerData?: boolean;
}

export interface EIncomeResponse {
  primaryCustomer?: EIncome;
  secondaryCustomer?: EIncome;
}

export interface Advisor {
  name: string;
  phoneNumber?: string;
  imageUrl?: string;
}

export interface AccountResponse {
  accountName?: string;
}

export interface Feedback {
  title: string;
  description: string;
}
