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
  /** Pension for the customer's children after his death. */
  BOERNERENTE = 'BOERNERENTE',
  /** Cross-life insurance: each partner is insured, and the other one gets the payout. */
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

/** The result of the request for the insurances. */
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

/** How to reach the provider. The texts may be translation keys. */
export interface InsuranceContact {
  link?: string;
  title?: string;
  /** The name of one of the application's own icons. */
  icon?: string;
  contactTitle?: string;
  callInformationText?: string;
  supplementaryCallInformationText?: string;
  phoneNumber?: { countryCode?: string; number: string };
}

export interface InsuranceDetails {
  /** Used in the address of the details page: "/details/" and the id. */
  id: string;
  productGroup?: ProductGroup;
  productName?: string;
  /** The agreement's number as the customer knows it. */
  agreementId?: string;
  expirationAge?: number;
  expirationDate?: string;
  beneficiary?: string;
  /** The bank to which the insurance is pledged. */
  bankPledge?: string;
  insuredName?: string;
  /** In months. */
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
  /** A single payout, or the payout per year. */
  amount?: Amount;
  /** The sum of a yearly payout over all its years. */
  lumpAmount?: Amount;
  /** For how many years the insurance pays. */
  durationInYears?: number;
  /** The age at which the payout ends. */
  terminationAge?: number;
  /** Whether the bank includes the insurance in the sums. */
  includedInSum?: boolean;
  taxationRule?: TaxationRule;
  /** Only set for a health insurance. */
  extendsToChildren?: boolean;
  /** Missing if the insurance has no details page. */
  details?: InsuranceDetails;
}

/** The payout while the customer can't work. */
interface LossOfWageEarningCapacityCoverage {
  monthlyAmount?: Amount;
  annualAmount?: Amount;
  continualInsurances: Insurance[];
  oneTimeAmount?: Amount;
  oneTimeInsurances: Insurance[];
}

interface DeathCoverage {
  /** Before tax. The graphs compare it with the yearly income. */
  summedAmount: Amount;
  /** After tax. The graphs compare it with the debt. */
  summedNetAmount: Amount;
  oneTimeAmount?: Amount;
  oneTimeInsurances: Insurance[];
  /** The payout per year; `lumpAmount` is its sum over all years. */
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

/** A customer's income as the tax authority knows it. */
export interface EIncome {
  incomeUnavailable?: boolean;
  basisIncomeMonthlyAmount?: number;
  basisIncomeYearlyAmount?: number;
  /** When the tax authority calculated the income. */
  createDate?: string;
  /** When the customer allowed the bank to use it. */
  consentDate?: string;
}

export interface DebtItem {
  category?: DebtCategory;
  title?: string;
  subtitle?: string;
  amount?: Amount;
}

export interface CustomerDebt {
  /** Negative if the customer has debt. */
  sum: Amount;
  debts?: DebtItem[];
  /** Whether loans from the bank, or mortgages, could not be loaded. */
  accountsUnavailable?: boolean;
  mortgagesUnavailable?: boolean;
  /** Whether the partner may see the debt. */
  shareableWithPartner?: boolean;
}

/** A customer's insurances and their sums. */
export interface RiskInsuranceCustomer {
  customerId?: string;
  name?: string;
  age?: number;
  /** When the customer last fetched his pensions with other providers; null if he never has. */
  pensionInfoLastUpdated?: string | null;
  /** Providers that didn't answer at that time. */
  failedProviders: unknown[];
  lossOfWageEarningCapacityCoverage: LossOfWageEarningCapacityCoverage;
  deathCoverage: DeathCoverage;
  criticalIllnessCoverage: CriticalIllnessCoverage;
  healthInsurances?: Insurance[];
  coveredByHealthInsurance?: boolean;
  coveredByChildInsurance?: boolean;

  /** `income`, `eIncome` and `debt` are only set in the adviser's list of customers. */
  income?: Income;
  eIncome?: EIncome;
  debt?: CustomerDebt;
}

export interface RiskInsuranceResponse {
  primaryCustomer: RiskInsuranceCustomer;
  /** The partner. */
  secondaryCustomer?: RiskInsuranceCustomer;
  /** The payout on death should be this many yearly incomes. */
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
