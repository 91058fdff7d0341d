import type { Amount } from '@tx-q7700/corvelle-sdk';

/** The category in which an item is shown and summed up. */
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

/** The kind of an item. It decides which other fields the item has, and it never changes. */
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
  /** Undefined for an owner who has no part in the view. */
  customerId?: string;
  /** Fraction of the item, such as 0.5. */
  share: number;
}

export interface Ownership {
  shares: OwnerShare[];
}

export interface Appraisal {
  value: Amount;
  /** "MANUAL" for a value that the customer entered, "BILPRISER" for a value from the car-price service. */
  appraisalType?: string;
  appraisalDate?: string;
}

/** Something that a customer owns or owes. A negative value means that it is a debt. */
export interface WealthItem {
  id: string;
  classType: ClassTypeEnum;
  /** The current category. The customer may move the item to another one. */
  category: WealthCategory;
  /** The original category; undefined if the customer has not moved the item. */
  defaultCategory?: WealthCategory;
  /** True if the bank fetches the item from another system, false if it was entered by hand. */
  externalSource: boolean;
  ownership: Ownership;
  updatedAt?: string;
  /** The id of the customer who made the last change. Any other text means the bank. */
  changedBy?: string;
  /** The item is shown, but counts in no sum. */
  excludeValueFromTotal?: boolean;
  /** The item is hidden in views that the customer shares with another one. */
  excludeFromSharedView?: boolean;

  /** In "DKK". Real estate and vehicles have `appraisals` instead. */
  value?: Amount;
  /** The first one is the current one. */
  appraisals?: Appraisal[];

  description?: string;
  name?: string;
  /** The id for opening the page of the account or the custody account. */
  publicId?: string;

  accountNumber?: string;
  /** The value in the account's own currency. */
  originalCurrencyValue?: Amount;
  custodyAccountNumber?: string;

  address?: string;

  creditor?: string;
  /** "BQ" for a loan from the bank's mortgage partner, "UNKNOWN" for a loan that was entered by hand. */
  mortgageType?: string;
  loanId?: string;
  nonShareableMortgage?: boolean;
  nextInstallmentDate?: string;
  showNextInstallmentDateInfo?: boolean;

  /** The pension company. */
  provider?: string;
  /** Only pensions that count as savings are included in sums. */
  calculatedAsSavings?: boolean;

  registrationNumber?: string;
  year?: number;
  makeAndModel?: string;
  /** The value comes from the car-price service. */
  includeExternalAppraisals?: boolean;
}

/** An item that the gateway has not saved yet. */
export type UnsavedWealthItem = Omit<WealthItem, 'id'>;

/** A message from the gateway about a category, or about one item. */
export interface WealthMessage {
  /** Often empty. */
  message: string;
  category: WealthCategory;
  type: 'ERROR' | 'WARNING';
  /** Such as "PENSION_PARTIAL_CONTENT", "PENSION_UNAVAILABLE", "MORTGAGE_UNAVAILABLE". */
  messageCode: string;
  /** The id of the item; empty or undefined if the message is about a category. */
  reference?: string;
}

/** What the car-price service returns for a car. Without a `valuation` there is only a description. */
export interface CarValuation {
  licensePlateNumber: string;
  valuation?: Amount;
  valuationDate?: string;
  year?: number;
  makeAndModel?: string;
  description?: string;
}
