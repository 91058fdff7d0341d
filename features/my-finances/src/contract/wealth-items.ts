import type { Amount } from '@tx-q7700/corvelle-sdk';

/** Under what an item is shown and summed. */
export const WealthCategory = {
  ACCOUNT: 'ACCOUNT',
  INVESTMENT: 'INVESTMENT',
  REAL_ESTATE: 'REAL_ESTATE',
  PENSION: 'PENSION',
  VEHICLE: 'VEHICLE',
  OTHER: 'OTHER',
  BUSINESS: 'BUSINESS',
} as const;
export type WealthCategory = keyof typeof WealthCategory;

/** What an item is: decides its further fields, and never changes. */
export const ClassTypeEnum = {
  INVESTMENT_WEALTH_ITEM: 'InvestmentWealthItem',
  PENSION_WEALTH_ITEM: 'PensionWealthItem',
  MORTGAGE_WEALTH_ITEM: 'MortgageWealthItem',
  REAL_ESTATE_WEALTH_ITEM: 'RealEstateWealthItem',
  OTHER_WEALTH_ITEM: 'OtherWealthItem',
  VEHICLE_WEALTH_ITEM: 'VehicleWealthItem',
  ACCOUNT_WEALTH_ITEM: 'AccountWealthItem',
  BUSINESS_WEALTH_ITEM: 'BusinessWealthItem',
} as const;
export type ClassTypeEnum = (typeof ClassTypeEnum)[keyof typeof ClassTypeEnum];

export interface OwnerShare {
  /** None for an owner outside the view. */
  customerId?: string;
  /** Fraction of the item, such as 0.5. */
  share: number;
}

export interface Ownership {
  shares: OwnerShare[];
}

export interface Appraisal {
  value: Amount;
  /** "MANUAL" for a value that the customer gave, "BILPRISER" for one of the car-price service. */
  appraisalType?: string;
  appraisalDate?: string;
}

/** Something that a customer owns or owes; a debt when its value is below 0. */
export interface WealthItem {
  id: string;
  classType: ClassTypeEnum;
  /** The customer may move the item to another one. */
  category: WealthCategory;
  /** The category before the customer moved the item; absent means `category`. */
  defaultCategory?: WealthCategory;
  /** The bank fetches it from a system; otherwise somebody typed it in. */
  externalSource: boolean;
  ownership: Ownership;
  updatedAt?: string;
  /** A text that holds a customer's id, or any other for the bank. */
  changedBy?: string;
  /** Shown, but in no sum. */
  excludeValueFromTotal?: boolean;
  /** Stays out of views that the customer shares with another one. */
  excludeFromSharedView?: boolean;

  /** In "DKK"; real estate and vehicles have appraisals in its place. */
  value?: Amount;
  /** The first one is the current one. */
  appraisals?: Appraisal[];

  description?: string;
  name?: string;
  /** Opens the page of the account or the custody account. */
  publicId?: string;

  accountNumber?: string;
  /** The value in the account's own currency. */
  originalCurrencyValue?: Amount;
  custodyAccountNumber?: string;

  address?: string;

  creditor?: string;
  /** "BQ" for a loan of the partner in mortgages, "UNKNOWN" for one that was typed in. */
  mortgageType?: string;
  loanId?: string;
  nonShareableMortgage?: boolean;
  nextInstallmentDate?: string;
  showNextInstallmentDateInfo?: boolean;

  /** The pension company. */
  provider?: string;
  /** Only such a pension counts in sums. */
  calculatedAsSavings?: boolean;

  registrationNumber?: string;
  year?: number;
  makeAndModel?: string;
  /** The car-price service gives the value. */
  includeExternalAppraisals?: boolean;
}

/** One that the gateway has not stored yet. */
export type UnsavedWealthItem = Omit<WealthItem, 'id'>;

/** What the gateway has to say of a category, or of one item. */
export interface WealthMessage {
  /** Often empty. */
  message: string;
  category: WealthCategory;
  type: 'ERROR' | 'WARNING';
  /** Such as "PENSION_PARTIAL_CONTENT", "PENSION_UNAVAILABLE", "MORTGAGE_UNAVAILABLE". */
  messageCode: string;
  /** The item's id; empty or missing for a category. */
  reference?: string;
}

/** What the car-price service knows of a car; without a valuation only the description. */
export interface CarValuation {
  licensePlateNumber: string;
  valuation?: Amount;
  valuationDate?: string;
  year?: number;
  makeAndModel?: string;
  description?: string;
}
