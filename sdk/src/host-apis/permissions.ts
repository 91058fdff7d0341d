import type { Observable } from 'rxjs';
import { ApiIdentifier } from './api-identifier';

/** What a customer consents to, by the gateway's ids. */
export enum PermissionGroup {
  TERMS_AND_CONDITIONS = 'terms-and-condition',
  MARKETING = 'marketing',
  PENSIONSINFO = 'pensionsinfo',
  TRANSFER = 'transfers',
  KREDIT = 'kredit',
  EXTERNAL_ACCOUNTS = 'external-accounts',
  BANCASSURANCE_DATA_PRIVATE = 'bancassurance-data-private',
  BANCASSURANCE_LEAD_PRIVATE = 'bancassurance-lead-private',
  MIT_HJEM = 'mit-hjem',
  BROLANTA_MORTGAGE_LOAN_CALCULATION = 'brolanta-mortgage-loan-calculation',
  CATEGORIZATION = 'categorization',
  CUSTOMER_CUSTOMER_SHARING = 'customer-customer-sharing',
  CUSTOMER_BANK_SHARING = 'customer-bank-sharing',
  COOKIE_CONSENT = 'cookie',
  MARKETING_PARTNERS = 'marketing-partners',
}
export type PermissionGroupId = `${PermissionGroup}`;

export interface GenericPermissionModalOptions {
  permissionGroup: PermissionGroupId;
  hideHeader?: boolean;
  hideTitle?: boolean;
  hideRejectButton?: boolean;
  hideRevokeButton?: boolean;
  settingsMode?: boolean;
  /** The second button answers no; otherwise it only closes. */
  rejectPermissionOnCancel?: boolean;
  /** A given consent is asked again, and the customer confirms it. */
  reconfirmMode?: boolean;
  suppressSuccessToast?: boolean;
  backNavigate?: boolean;
  /** Values for the placeholders of the group's texts. */
  translationInterpolation$?: Observable<Readonly<Record<string, string | undefined>>>;
}

export interface PermissionModalResult {
  /** The group is in order by what the customer has answered; who only closes the modal has answered nothing. */
  valid: boolean;
  /** The customer has confirmed a consent that was asked again. */
  reconfirmed: boolean;
}

export interface PermissionsApi {
  /** Starts loading whether the group is in order; `getPermissions` tells, and until then what was known before. */
  checkPermission(group: PermissionGroupId): void;
  /** Which groups are in order, now and after every change; null or absent until it is known. */
  getPermissions(): Observable<Readonly<Partial<Record<PermissionGroupId, boolean | null>>>>;
  /** Asks the customer; settles when the modal has closed. */
  openPermissionModal(options: GenericPermissionModalOptions): Promise<PermissionModalResult>;
  /** One answer: whether the group is in order, as the bank says now; an error when it can't be asked. */
  validatePermission(group: PermissionGroupId): Observable<boolean>;
  /** Whether the group is in order, now and after every change. */
  hasValidPermission(group: PermissionGroupId): Observable<boolean>;
  genericPermissionModalClosed(): Observable<boolean>;
  /** Whether the customer has confirmed the group in the modal that was open last. */
  hasReconfirmedPermission(group: PermissionGroupId): Observable<boolean>;
  closePermissionModal(): void;
}

export const PERMISSIONS_API = new ApiIdentifier<PermissionsApi>('permissions');
