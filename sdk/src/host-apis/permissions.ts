import type { Observable } from 'rxjs';
import { ApiIdentifier } from './api-identifier';

/** The groups of consents, with the gateway's ids. */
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
  /** The second button answers no. Without this it only closes the modal. */
  rejectPermissionOnCancel?: boolean;
  /** Asks again for a consent that was already given, so that the customer confirms it. */
  reconfirmMode?: boolean;
  suppressSuccessToast?: boolean;
  backNavigate?: boolean;
  /** Values for the placeholders of the group's texts. */
  translationInterpolation$?: Observable<Readonly<Record<string, string | undefined>>>;
}

export interface PermissionModalResult {
  /** Whether the customer's answers fulfil the group's requirements. Closing the modal counts as no answer. */
  valid: boolean;
  /** Whether the customer has confirmed a consent that he had already given. */
  reconfirmed: boolean;
}

export interface PermissionsApi {
  /** Asks the bank whether the group is valid. `getPermissions` emits the result, and the previous one until then. */
  checkPermission(group: PermissionGroupId): void;
  /** Emits which groups are valid, now and after each change. Null or missing if it isn't known yet. */
  getPermissions(): Observable<Readonly<Partial<Record<PermissionGroupId, boolean | null>>>>;
  /** Asks the customer. Resolves when the modal has closed. */
  openPermissionModal(options: GenericPermissionModalOptions): Promise<PermissionModalResult>;
  /** Asks the bank once whether the group is valid. Fails if the bank doesn't answer. */
  validatePermission(group: PermissionGroupId): Observable<boolean>;
  /** Emits whether the group is valid, now and after each change. */
  hasValidPermission(group: PermissionGroupId): Observable<boolean>;
  genericPermissionModalClosed(): Observable<boolean>;
  /** Whether the customer confirmed the group in the last modal. */
  hasReconfirmedPermission(group: PermissionGroupId): Observable<boolean>;
  closePermissionModal(): void;
}

export const PERMISSIONS_API = new ApiIdentifier<PermissionsApi>('permissions');
