import type { Amount } from '@tx-q7700/corvelle-sdk';

/** The gateway sends dates as texts. */
type DateText = string;

export enum PaymentFrequency {
  MONTHLY = 'MONTHLY',
  ANNUALLY = 'ANNUALLY',
}

export enum PensionProvider {
  QUILLMAR = 'QUILLMAR',
}

export enum ProductGroup {
  PROVIDER_QUILLMAR_FOR_SELF_EMPLOYED = 'PROVIDER_QUILLMAR_FOR_SELF_EMPLOYED',
}

export type PensionSchemaType = 'EMPLOYER_PAID_PENSION' | 'PRIVATE_PENSION' | 'UNKNOWN';

export interface Link {
  url: string;
  linkText?: string;
}

export type HealthDeclaration = Link;

/** When the customer can get his money: at the earliest, at the latest, and as agreed. */
export interface Payout {
  earliestPossiblePayoutAge?: number;
  earliestPossiblePayoutDate?: DateText;
  latestPossiblePayoutAge?: number;
  latestPossiblePayoutDate?: DateText;
  agreedUponPayoutAge?: number;
  agreedUponPayoutDate?: DateText;
}

/** The payments of this year, and how much can still be deducted from tax. */
export interface Payment {
  yearToDateAmount?: Amount;
  maxTaxDeductibleAmount?: Amount;
  difference?: Amount;
  frequency?: PaymentFrequency;
}

/** How much the employer and the customer pay, and how often. */
export interface PaymentAgreement {
  employerAnnualAmount?: Amount;
  customerAnnualAmount?: Amount;
  lastPaymentDate?: DateText;
  paymentFrequency?: PaymentFrequency;
}

export interface InvestmentChoice {
  investmentProfile?: string;
  investedAmount?: Amount;
  customerCapitalAmount?: Amount;
  percentageInvestedInTheLowRiskFund?: number;
  percentageInvestedInTheHighRiskFund?: number;
  climateFocusedInvestmentPercentage?: number;
}

export interface SavingsItem {
  id: string;
  providerName?: string;
  savedAmount?: Amount;
  hasDetails: boolean;
  /** True if the list has only a part of the scheme's details. */
  detailsMustBeFetchedFromSeparateEndpoint: boolean;
  /** True if the scheme doesn't count as savings. */
  excludedSaving: boolean;
  /** False if the provider has sent no data about the scheme. */
  dataDelivered: boolean;
  pensionCoverageTypes?: string[];
  beingPaidOut: boolean;
  earliestPossiblePayoutAge?: number;
  /** Whether this year's account statement can be loaded. */
  accountStatementCanBeFetchedFromSeparateEndpoint?: boolean;
  /** The agreement's number in the provider's letters. */
  providerAgreementId?: string;
  pensionSchemaType?: PensionSchemaType;
  productGroup?: ProductGroup;
  pensionProvider?: PensionProvider;
  payout?: Payout;
  payment?: Payment;
  paymentAgreement?: PaymentAgreement;
  beneficiaries?: { name: string }[];
  linkToBeneficiary?: Link;
  investmentChoice?: InvestmentChoice;
}

export interface PensionSavingsResponse {
  savings: SavingsItem[];
  /** `NaN` if unknown. */
  totalAmount?: Amount;
  /**
   * When the national pension-information service created the report. Missing if the customer has never fetched one.
   */
  reportDate?: DateText;
  customerAge?: number;
  healthDeclarations?: HealthDeclaration[];
}

export interface PensionSavingsCustomer {
  /** The age at which the customer can expect his state pension. */
  retirementAge: number;
}

/** A scheme's figures of this year, in kroner. */
export interface AccountStatement {
  returnAmountThisYear?: number;
  returnPercentageThisYear?: number;
  depositedThisYearSoFar?: number;
  unfiledTaxReturn?: number;
  laborMarketContribution?: number;
  costs?: { administrationCosts?: number; investmentCosts?: number; totalCost?: number };
  payoutProtectionCover?: {
    totalCostOfPayoutProtection?: number;
    paybackFromProtectionCoverAmount?: number;
    price?: number;
  };
}

export interface PensionAdvisor {
  name: string;
  imageUrl?: string;
  phoneNumber?: string;
}
