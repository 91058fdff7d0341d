import { createAction, createSelector, props } from '@ngrx/store';
import type { Observable } from 'rxjs';
import { generalKey } from '../core/contract';

// --- Records ---------------------------------------------------------------------------------------------------------

/** The gateway's names of what a customer consents to. */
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

export interface PermissionText {
  /** "HEADER", "TITLE", "BODY_TEXT", "NOTE" or "FOOT_NOTE". */
  type: string;
  /** Markup; it always passes the sanitiser. */
  text: string;
}
export interface PermissionAnswer {
  answer?: boolean;
  number: number;
  /** Milliseconds. */
  latestUpdate?: number;
}
/** A question of a group, with the customer's answer. */
export interface Permission {
  id: string;
  type: string;
  serialNumber: number;
  version: number;
  yesAllowed: boolean;
  noAllowed: boolean;
  answerRequired: boolean;
  implicit: boolean;
  texts: readonly PermissionText[];
  title?: { text: string };
  answer?: PermissionAnswer;
  validFromTime?: { epochMilli: number; utc: string };
  latestUpdate?: number;
  displayType?: string;
}

export interface GenericPermissionModalOptions {
  permissionGroup: PermissionGroup;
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
  translationInterpolation$?: Observable<Readonly<Record<string, string>>>;
}

// --- Actions ---------------------------------------------------------------------------------------------------------

export const GetPermission = createAction('[Permission] Get Permission', props<{ permissionGroup: PermissionGroup }>());
export const SetPermissionValidity = createAction(
  '[Permission] Set Permission Validity',
  props<{ permissionGroup: PermissionGroup; isValid: boolean }>(),
);
/** Where to go once the group has been approved. */
export const SetPermissionRedirectUrl = createAction(
  '[Permission] Set Permission Redirect Url',
  props<{ permissionGroup: PermissionGroup; redirectUrl: string; replaceUrl: boolean; backNavigate: boolean }>(),
);
export const OpenGenericPermissionModal = createAction(
  '[Permission] Open Generic Permission Modal',
  props<GenericPermissionModalOptions>(),
);
export const CloseGenericPermissionModal = createAction('[Permission] Close Generic Permission Modal');
export const GetTransferPermission = createAction('[Transfer Permission] Get Transfer Permission');

// --- State: members of the store's record "general" ------------------------------------------------------------------

export interface PermissionEntry {
  /** The gateway's verdict; null until there is one. */
  isValid: boolean | null;
  loading: boolean | null;
  error?: unknown;
}
export interface PermissionsState {
  groups: Readonly<Partial<Record<PermissionGroup, PermissionEntry>>>;
  isModalOpen: boolean;
  reconfirmed: Readonly<Partial<Record<PermissionGroup, boolean>>>;
}
export interface EnrollmentState {
  permissions: PermissionsState;
  transfer: PermissionEntry;
}

export const selectEnrollment = createSelector(
  (state: object) => (state as Record<string, { enrollment?: EnrollmentState } | undefined>)[generalKey],
  (general) => general?.enrollment,
);
const selectPermissions = createSelector(selectEnrollment, (enrollment) => enrollment?.permissions);

const empty: PermissionEntry = { isValid: null, loading: null };
export const getPermissionState = (group: PermissionGroup) =>
  createSelector(selectPermissions, (state) => state?.groups[group] ?? empty);
export const isPermissionValid = (group: PermissionGroup) =>
  createSelector(getPermissionState(group), ({ isValid }) => isValid);
export const isPermissionLoading = (group: PermissionGroup) =>
  createSelector(getPermissionState(group), ({ loading }) => loading);
export const getPermissionError = (group: PermissionGroup) =>
  createSelector(getPermissionState(group), ({ error }) => error);
export const isGenericPermissionModalClosed = createSelector(selectPermissions, (state) => !state?.isModalOpen);
export const hasReconfirmedGenericPermission = (group: PermissionGroup) =>
  createSelector(selectPermissions, (state) => !!state?.reconfirmed[group]);
export const isTransferPermissionValid = createSelector(
  selectEnrollment,
  (enrollment) => enrollment?.transfer.isValid ?? null,
);
