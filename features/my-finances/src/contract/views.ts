import type { WealthCategory, WealthItem, WealthMessage } from './wealth-items';

/** A customer's own view, one that two customers share, or an adviser's draft. */
export type ViewType = 'PERSONAL' | 'SHARED' | 'ADVISOR';

/** Another customer who shares a view. */
export interface SharedWith {
  customerId: string;
  /** The name that is shown on the screen. */
  identifier: string;
}

export interface ViewInfo {
  id: string;
  type: ViewType;
  sharedWith?: SharedWith[];
  /**
   * "WAITING": the other party has not given permission yet. "REJECTED": the customer has declined an adviser's draft.
   */
  status: 'COMPLETED' | 'WAITING' | 'REJECTED';
  /** Whether the customer allows the bank to see and change the view. */
  hasActiveBankConsent: boolean;
}

export type SharingStatus =
  /** Nothing is shared. */
  | 'CREATE_SHARING'
  /** The customer has invited another one, who has not answered yet. */
  | 'AWAITS_PERMISSION'
  /** Another customer has invited this one. */
  | 'ADD_PERMISSION_TO_OTHER_CREATED'
  | 'SHARING_CREATED'
  /** Treated like "CREATE_SHARING". */
  | 'OTHER_PERMISSION_REJECTED'
  /** Treated like "CREATE_SHARING". */
  | 'DELETE_PERMISSION'
  /** An adviser's draft is waiting to become the current view. */
  | 'ADD_PERMISSION_TO_ADVISOR_DRAFT';

export interface ViewSharing {
  viewId: string;
  /** Undefined while the status is unknown. */
  sharingStatus?: SharingStatus;
  sharedWith?: SharedWith[];
  creationTime?: string;
}

/** Whose items of a view are shown. Telemetry reports the name of the value. */
export enum ViewFilter {
  NONE,
  /** Only the customer's own items. */
  SELF,
  /** Only the other customers' items. */
  OTHER,
}

export interface PensionInfoReportDate {
  customerId: string;
  /** Undefined if no report has been fetched. */
  reportDate?: string;
}

/** The address and the groups of the live updates, which report changes by other users. */
export interface ClientNotificationInfo {
  url: string;
  currentUserIdentifier: string;
  groups: string[];
}

export interface WealthItemResponse {
  data: WealthItem[];
  messages?: WealthMessage[];
  /** Undefined if it is unknown which customers have a report. */
  pensionInfoReportDateList?: PensionInfoReportDate[];
}

/** Everything that the gateway returns for one view. */
export interface BffResponse {
  viewId: string;
  customerId?: string;
  customerName: string;
  refNo: number;
  customerAge?: number;
  allowedValueCategories: WealthCategory[];
  allowedDebtCategories: WealthCategory[];
  hasActiveBankConsent: boolean;
  /** "NONE" if no notification is pending. */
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
  /** One entry for each category that has items; `debt` is zero or negative. */
  values: { wealthCategory: WealthCategory; value: number; debt: number }[];
}

export interface HistoricalWealth {
  historicalWealth: {
    /** Ids of the customers that the series covers. */
    owners: string[];
    dataPoints: HistoricalDataPoint[];
  }[];
}
