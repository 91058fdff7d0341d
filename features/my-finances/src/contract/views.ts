import type { WealthCategory, WealthItem, WealthMessage } from './wealth-items';

/** A customer's own view, one that two customers share, or an adviser's draft. */
export type ViewType = 'PERSONAL' | 'SHARED' | 'ADVISOR';

/** Another customer of a view. */
export interface SharedWith {
  customerId: string;
  /** Names him on screen. */
  identifier: string;
}

export interface ViewInfo {
  id: string;
  type: ViewType;
  sharedWith?: SharedWith[];
  /** "WAITING" for the other party's permission; "REJECTED" is an adviser's draft that the customer did not want. */
  status: 'COMPLETED' | 'WAITING' | 'REJECTED';
  /** The customer lets the bank see the view and work on it. */
  hasActiveBankConsent: boolean;
}

export type SharingStatus =
  /** Nothing is shared. */
  | 'CREATE_SHARING'
  /** The customer has invited another one, who has not answered. */
  | 'AWAITS_PERMISSION'
  /** Another customer has invited this one. */
  | 'ADD_PERMISSION_TO_OTHER_CREATED'
  | 'SHARING_CREATED'
  /** Means the same as "CREATE_SHARING". */
  | 'OTHER_PERMISSION_REJECTED'
  /** Means the same as "CREATE_SHARING". */
  | 'DELETE_PERMISSION'
  /** An adviser's draft waits to become the current view. */
  | 'ADD_PERMISSION_TO_ADVISOR_DRAFT';

export interface ViewSharing {
  viewId: string;
  /** Missing while nobody knows. */
  sharingStatus?: SharingStatus;
  sharedWith?: SharedWith[];
  creationTime?: string;
}

/** Whose part of a view is shown; telemetry reports the name. */
export enum ViewFilter {
  NONE,
  /** The customer's own. */
  SELF,
  /** The other customers'. */
  OTHER,
}

export interface PensionInfoReportDate {
  customerId: string;
  /** Absent while no report was fetched. */
  reportDate?: string;
}

/** Where changes by others are announced. */
export interface ClientNotificationInfo {
  url: string;
  currentUserIdentifier: string;
  groups: string[];
}

export interface WealthItemResponse {
  data: WealthItem[];
  messages?: WealthMessage[];
  /** Missing while nobody knows of which customers there are reports. */
  pensionInfoReportDateList?: PensionInfoReportDate[];
}

/** All that the gateway knows of one view. */
export interface BffResponse {
  viewId: string;
  customerId?: string;
  customerName: string;
  refNo: number;
  customerAge?: number;
  allowedValueCategories: WealthCategory[];
  allowedDebtCategories: WealthCategory[];
  hasActiveBankConsent: boolean;
  /** "NONE" when nothing waits. */
  pendingBankConsentNotification: string;
  nudgeBankConsentOnCustomerAction: boolean;
  views: ViewInfo[];
  viewSharing?: ViewSharing;
  wealthItemResponse: WealthItemResponse;
  clientNotification?: ClientNotificationInfo;
}

export interface HistoricalDataPoint {
  groupId: string;
  date: string;
  /** One for each category that has items; `debt` is 0 or below. */
  values: { wealthCategory: WealthCategory; value: number; debt: number }[];
}

export interface HistoricalWealth {
  historicalWealth: {
    /** Ids of the customers that the series covers. */
    owners: string[];
    dataPoints: HistoricalDataPoint[];
  }[];
}
