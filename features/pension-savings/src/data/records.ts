import type { Amount } from '@tx-q7700/corvelle-sdk';

/** The gateway writes dates as texts. */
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

/** From which age and until when the customer can have his money. */
export interface Payout {
  earliestPossiblePayoutAge?: number;
  earliestPossiblePayoutDate?: DateText;
  latestPossiblePayoutAge?: number;
  latestPossiblePayoutDate?: DateText;
  agreedUponPayoutAge?: number;
  agreedUponPayoutDate?: DateText;
}

/** What was paid in this year, and how much more can be deducted from tax. */
export interface Payment {
  yearToDateAmount?: Amount;
  maxTaxDeductibleAmount?: Amount;
  difference?: Amount;
  frequency?: PaymentFrequency;
}

/** Who pays into the scheme. */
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
  /** The list's copy is not complete. */
  detailsMustBeFetchedFromSeparateEndpoint: boolean;
  /** The scheme doesn't count as savings. */
  excludedSaving: boolean;
  /** False when the provider has told nothing about the scheme. */
  dataDelivered: boolean;
  pensionCoverageTypes?: string[];
  beingPaidOut: boolean;
  earliestPossiblePayoutAge?: number;
  /** The year's return can be read. */
  accountStatementCanBeFetchedFromSeparateEndpoint?: boolean;
  /** The number that stands in the provider's letters. */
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
  /** `NaN` when it is not known. */
  totalAmount?: Amount;
  /** When the national pension-information service made the report; missing when none was fetched. */
  reportDate?: DateText;
  customerAge?: number;
  healthDeclarations?: HealthDeclaration[];
}

export interface PensionSavingsCustomer {
  /** The age at which the state pension is expected to begin. */
  retirementAge: number;
}

/** A scheme's year so far, in kroner. */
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
