import { InjectionToken } from '@angular/core';
import { createAction, createSelector, props } from '@ngrx/store';
import { isBank1 } from '@tx-q7700/config';
import { instant, maybe } from '@tx-q7700/corvelle-sdk';
import {
  type GenericPermissionModalOptions,
  PermissionGroup,
  type PermissionGroupId,
} from '@tx-q7700/corvelle-sdk/host-apis';
import type { Observable } from 'rxjs';
import { createErrorAction, errorProps, generalKey } from '../core/contract';

export { type GenericPermissionModalOptions, PermissionGroup, type PermissionGroupId };

// --- Records ---------------------------------------------------------------------------------------------------------

const channels = {
  TELEFON: 'TELEFON',
  ELEKTRONISK: 'ELEKTRONISK',
  POST: 'POST',
  KONCERN: 'KONCERN',
  HUSSTAND: 'HUSSTAND',
  SAMARBEJDSPARTNERE: 'SAMARBEJDSPARTNERE',
  INDIVIDUEL: 'INDIVIDUEL',
  FORRETINGSOMRAADE: 'FORRETINGSOMRAADE',
  VIDEREGIVELSEAFOPLYSNINGERTILSAMARBEJDSPARTNER: 'VIDEREGIVELSE_AF_OPLYSNINGER_TIL_SAMARBEJDSPARTNER',
  UDVEKSLINGAFOPLYSNINGERMEDSAMARBEJDSPARTNER: 'UDVEKSLING_AF_OPLYSNINGER_MED_SAMARBEJDSPARTNER',
  MARKEDSFORINGAFSAMARBEJDSPARTNERSPRODUKTER: 'MARKEDSFORING_AF_SAMARBEJDSPARTNERS_PRODUKTER',
  MAIL: 'MAIL',
  PENSIONSINFO: 'PENSIONSINFO',
} as const;

/** By what means, or for what, the customer answers. */
export const PermissionChannelType = { TypeEnum: { ...channels, COOKIE: 'COOKIE' } } as const;
export const PermissionTextType = {
  TypeEnum: { HEADER: 'HEADER', TITLE: 'TITLE', BODYTEXT: 'BODY_TEXT', NOTE: 'NOTE', FOOTNOTE: 'FOOT_NOTE' },
} as const;

export interface PermissionText {
  /** One of `PermissionTextType.TypeEnum`; others are not shown. */
  type: string;
  /** Markup; it always passes the sanitiser. */
  text: string;
}
export interface PermissionAnswer {
  /** Absent until the customer has answered. */
  answer?: boolean;
  number: number;
  /** Milliseconds. */
  latestUpdate?: number;
}
interface PermissionTime {
  epochMilli: number;
  utc: string;
}
/** A question of a group, with the customer's answer. */
export interface Permission {
  id: string;
  /** One of `PermissionChannelType.TypeEnum`. */
  type: string;
  serialNumber: number;
  version: number;
  yesAllowed: boolean;
  noAllowed: boolean;
  answerRequired: boolean;
  /** Goes with the others and has no control of its own. */
  implicit?: boolean;
  texts: readonly PermissionText[];
  /** Only a question that is shown as a card with a checkbox has it, be it empty. */
  title?: { text: string } | null;
  answer?: PermissionAnswer;
  validFromTime?: PermissionTime;
  latestUpdate?: number;
}

/** A question of the marketing consents. */
export interface PermissionV2 extends Omit<Permission, 'title' | 'texts'> {
  title: string;
  /** Markup. */
  body: string;
  /** One of `PermissionV2.DisplayTypeEnum`, in any letter case; it goes back as it came. */
  displayType: string;
}
export const PermissionV2 = {
  TypeEnum: channels,
  DisplayTypeEnum: { Card: 'Card', Text: 'Text' },
} as const;

/** A marketing consent with its texts; every `body` is markup. */
export interface MarketingRecord {
  /** Only that of the bank's own marketing has it. */
  page?: { body: string; rejectionNote?: string };
  sections: readonly { title: string; body: string; permissions: readonly PermissionV2[] }[];
  scope?: { title: string; body: string };
  footnotes: readonly { title: string; body: string }[];
}

// --- Whether a group is in order -------------------------------------------------------------------------------------

export const GetPermission = createAction(
  '[Permission] Get Permission',
  props<{ permissionGroup: PermissionGroupId }>(),
);
export const GetPermissionFailure = createErrorAction(
  '[Permission] Get Permission Failure',
  errorProps<{ permissionGroup: PermissionGroupId; error: unknown }>(),
  { showNotification: false }, // whoever needs the consent deals with it
);
export const SetPermissionValidity = createAction(
  '[Permission] Set Permission Validity',
  props<{ permissionGroup: PermissionGroupId; isValid: boolean }>(),
);
export const GetTransferPermission = createAction('[Transfer Permission] Get Transfer Permission');

export interface TransferPermissionCheck {
  /** One answer; when it is no, the customer is on his way to the consent, and comes back to the address given. */
  createRedirectingTransferPermissionCheck(redirectUrl: string): Observable<boolean>;
}
/** Whether the customer may transfer money, for pages that let him begin. */
export const TRANSFER_PERMISSION_CHECK = new InjectionToken<TransferPermissionCheck>(
  '[Transfer Permission] TRANSFER_PERMISSION_CHECK',
);

// --- A group's questions and answers ---------------------------------------------------------------------------------

export const GetPermissionRecords = createAction(
  '[Permission] Get Permission Records',
  props<{ permissionGroup: PermissionGroupId }>(),
);
export const GetPermissionRecordsSuccess = createAction(
  '[Permission] Get Permission Records Success',
  props<{ permissionGroup: PermissionGroupId; records: readonly Permission[] }>(),
);
export const GetPermissionRecordsFailure = createErrorAction(
  '[Permission] Get Permission Records Failure',
  errorProps<{ permissionGroup: PermissionGroupId; error: unknown }>(),
  { showNotification: false }, // the page shows it
);

interface SaveOptions {
  permissionGroup: PermissionGroupId;
  /** Leads on to where the customer was going, once it is saved; a page in the settings stays. */
  redirectOnSuccess?: boolean;
  /** Tells the customer that his consent is saved, where no page shows it. */
  showSuccessToast?: boolean;
}
interface SaveEnd {
  /** The customer had gone elsewhere, and has read there what has become of his answer. */
  isTold?: boolean;
}
/** Saves the customer's answers; each record carries the new one, as `PermissionsService.setAnswer` makes them. */
export const SavePermissions = createAction(
  '[Permission] Save Permissions',
  props<SaveOptions & { permissions: readonly Permission[] }>(),
);
export const SavePermissionsSuccess = createAction(
  '[Permission] Save Permissions Success',
  props<SaveOptions & SaveEnd & { isValid: boolean }>(),
);
/** Takes back all answers of the group. */
export const WithdrawPermissions = createAction('[Permission] Withdraw Permissions', props<SaveOptions>());
export const WithdrawPermissionsSuccess = createAction(
  '[Permission] Withdraw Permissions Success',
  props<SaveOptions & SaveEnd & { isValid: boolean }>(),
);
/** The bank has refused a save or a withdrawal, or nobody knows. */
export const SavePermissionsFailure = createErrorAction(
  '[Permission] Save Permissions Failure',
  /** `isYesLost`: the customer has said yes, and nobody knows whether the bank has it. */
  errorProps<{ permissionGroup: PermissionGroupId; error: unknown; isYesLost: boolean }>(),
  { showNotification: false }, // the customer reads the group's own text
);

/** Where to go once the group has been approved. */
export const SetPermissionRedirectUrl = createAction(
  '[Permission] Set Permission Redirect Url',
  props<{ permissionGroup: PermissionGroupId } & PermissionReturn>(),
);
export const ClearPermissionRedirectUrl = createAction(
  '[Permission] Clear Permission Redirect Url',
  props<{ permissionGroup: PermissionGroupId }>(),
);

// --- The modal that shows any group ----------------------------------------------------------------------------------

export const OpenGenericPermissionModal = createAction(
  '[Permission] Open Generic Permission Modal',
  props<GenericPermissionModalOptions>(),
);
export const CloseGenericPermissionModal = createAction('[Permission] Close Generic Permission Modal');
export const GenericPermissionModalClosed = createAction(
  '[Permission] Generic Permission Modal Closed',
  /** Whether the consent stands by what the customer has answered, and whether he has confirmed it anew. */
  props<{ permissionGroup: PermissionGroupId; isValid: boolean; isReconfirmed: boolean }>(),
);

// --- Credit and pension information: one question each ---------------------------------------------------------------

export const GetCreditPermission = createAction('[Credit Permission] Get Credit Permission');
export const SetCreditPermissionRedirectUrl = createAction(
  '[Credit Permission] Set Credit Permission Redirect Url',
  (redirectUrl: string) => ({ redirectUrl }),
);

export const GetHasPensionsInfoPermission = createAction('[PensionsInfo] Get Has PensionsInfo Permission');
export const GetPensionsInfoPermission = createAction('[PensionsInfo] Get PensionsInfo Permission');
export const AcceptPensionsInfo = createAction(
  '[PensionsInfo] Accept PensionsInfo',
  props<{ permission: Permission }>(),
);

// --- Marketing -------------------------------------------------------------------------------------------------------

export type MarketingGroup = 'marketing' | 'marketing-partners';

export const GetMarketing = createAction('[Marketing] Get Marketing');
export const SaveMarketing = createAction(
  '[Marketing] Save Marketing',
  props<{
    permissions: readonly Permission[];
    permissionsV2: readonly PermissionV2[];
    redirectOnSuccess: boolean;
  }>(),
);
export const WithdrawMarketing = createAction(
  '[Marketing] Withdraw Marketing',
  props<{ redirectOnSuccess: boolean }>(),
);
export const SetMarketingDirty = createAction('[Marketing] Set Marketing Dirty', props<{ isDirty: boolean }>());

export const GetMarketingPartners = createAction('[Marketing Partners] Get Marketing Partners');
export const SaveMarketingPartners = createAction(
  '[Marketing Partners] Save Marketing Partners',
  props<{ permissionsV2: readonly PermissionV2[]; redirectOnSuccess: boolean }>(),
);
export const WithdrawMarketingPartners = createAction(
  '[Marketing Partners] Withdraw Marketing Partners',
  props<{ redirectOnSuccess: boolean }>(),
);
export const SetMarketingPartnersDirty = createAction(
  '[Marketing Partners] Set Marketing Partners Dirty',
  props<{ isDirty: boolean }>(),
);

/** What came of the actions above, for both. */
export const MarketingLoaded = createAction(
  '[Marketing] Marketing Loaded',
  props<{ group: MarketingGroup; record: MarketingRecord }>(),
);
export const MarketingLoadFailure = createErrorAction(
  '[Marketing] Marketing Load Failure',
  errorProps<{ group: MarketingGroup; error: unknown }>(),
  { showNotification: false }, // the page shows it
);
export const MarketingSaved = createAction(
  '[Marketing] Marketing Saved',
  props<{ group: MarketingGroup; redirectOnSuccess: boolean }>(),
);
export const MarketingSaveFailure = createErrorAction(
  '[Marketing] Marketing Save Failure',
  errorProps<{ group: MarketingGroup; isWithdrawal: boolean; error: unknown }>(),
  { showNotification: false }, // the customer reads the page's own text
);

// --- State: the member "enrollment" of the store's record "general" --------------------------------------------------

export interface PermissionEntry {
  /** The gateway's verdict; null until there is one. */
  isValid: boolean | null;
  /** What it has said last; a failed load takes nothing of that back. */
  lastVerdict?: boolean;
  loading: boolean | null;
  error?: unknown;
}
/** What a page or modal shows of a group. */
export interface PermissionView {
  /** A load or a save is under way. */
  loading: boolean;
  /** There is nothing to show meanwhile: nothing is known yet, or the customer's answer changes it. */
  isPending: boolean;
  error?: unknown;
  /** What the customer is asked; empty until it is loaded. */
  permissions: readonly Permission[];
  /** Small print below the questions. */
  footnotes: readonly Permission[];
  /** Since when the consent is given. */
  validFromTime?: number;
  /** The customer has said yes to what the bank asks now, not only to what it asked before. */
  isGiven: boolean;
}
interface PermissionReturn {
  /** It may open a modal: "/(modal:path)". */
  redirectUrl: string;
  replaceUrl: boolean;
  /** The customer was led to the consent's page; false for a modal. */
  backNavigate: boolean;
}
export interface PermissionsState {
  groups: Readonly<Partial<Record<PermissionGroupId, PermissionEntry>>>;
  views: Readonly<Partial<Record<PermissionGroupId, Omit<PermissionView, 'isGiven'>>>>;
  returns: Readonly<Partial<Record<PermissionGroupId, PermissionReturn>>>;
  isModalOpen: boolean;
  /** What the customer has confirmed in the modal that was open last. */
  reconfirmed: Readonly<Partial<Record<PermissionGroupId, boolean>>>;
}
/** Common to the two states below, which hold the record itself under different names. */
interface MarketingConsentState {
  /** There is nothing to show meanwhile. */
  loading: boolean;
  error?: unknown;
  /** The consent counts as given. */
  isValid: boolean;
  validFromTime?: number;
}
interface MarketingState extends MarketingConsentState {
  marketingV2?: MarketingRecord;
}
interface MarketingPartnersState extends MarketingConsentState {
  marketingPartners?: MarketingRecord;
}
export interface MarketingConsent {
  loading: boolean;
  error?: unknown;
  record?: MarketingRecord;
  /** The customer has choices that are not saved. */
  isDirty: boolean;
}
export interface EnrollmentState {
  permissions: PermissionsState;
  marketing: Readonly<Record<MarketingGroup, MarketingConsent>>;
}

const selectEnrollment = createSelector(
  (state: object) => (state as Record<string, { enrollment?: EnrollmentState } | undefined>)[generalKey],
  (general) => general?.enrollment,
);
const selectPermissions = createSelector(selectEnrollment, (enrollment) => enrollment?.permissions);

const unknownEntry: PermissionEntry = { isValid: null, loading: null };
export const getPermissionState = (group: PermissionGroupId) =>
  createSelector(selectPermissions, (state) => state?.groups[group] ?? unknownEntry);
export const isPermissionValid = (group: PermissionGroupId) =>
  createSelector(getPermissionState(group), ({ isValid }) => isValid);
export const isPermissionLoading = (group: PermissionGroupId) =>
  createSelector(getPermissionState(group), ({ loading }) => loading);
export const getPermissionError = (group: PermissionGroupId) =>
  createSelector(getPermissionState(group), ({ error }) => error);
/** The group may be in order: the last load could not tell. */
const isUnread = ({ isValid, error }: PermissionEntry) => !!error && !isValid;
/** The verdict on every group that was asked for; null until it is known. */
export const getPermissionValidities = createSelector(
  selectPermissions,
  (state): Readonly<Partial<Record<PermissionGroupId, boolean | null>>> =>
    Object.fromEntries(
      Object.entries(state?.groups ?? {}).map(([group, entry]) => [group, isUnread(entry) ? null : entry.isValid]),
    ),
);
export const getUnreadPermissions = createSelector(selectPermissions, (state) =>
  Object.entries(state?.groups ?? {}).flatMap(([group, entry]) =>
    isUnread(entry) ? [group as PermissionGroupId] : [],
  ),
);
export const isTransferPermissionValid = isPermissionValid(PermissionGroup.TRANSFER);

export const noPermissionView: PermissionView = {
  loading: false,
  isPending: false,
  permissions: [],
  footnotes: [],
  isGiven: false,
};
export const getPermissionViews = createSelector(
  selectPermissions,
  (state): Readonly<Partial<Record<PermissionGroupId, PermissionView>>> =>
    Object.fromEntries(
      Object.entries(state?.views ?? {}).map(([group, view]) => {
        const entry = state?.groups[group as PermissionGroupId] ?? unknownEntry;
        // Any choice of cookies counts.
        const isYes = group !== PermissionGroup.COOKIE_CONSENT && view.permissions.some(isGiven);
        // The bank is still to say whether it counts; an earlier no may be older than the yes.
        const isOpen = isYes && !entry.isValid && !!entry.loading;
        return [
          group,
          {
            ...view,
            loading: view.loading || isOpen,
            isPending: view.isPending || (isOpen && entry.isValid === null),
            isGiven: isYes && entry.lastVerdict !== false,
          },
        ];
      }),
    ),
);
export const getPermissionView = (group: PermissionGroupId) =>
  createSelector(getPermissionViews, (views) => views[group] ?? noPermissionView);
export const getPermissionReturn = (group: PermissionGroupId) =>
  createSelector(selectPermissions, (state) => state?.returns[group]);

export const isGenericPermissionModalClosed = createSelector(selectPermissions, (state) => !state?.isModalOpen);
export const hasReconfirmedGenericPermission = (group: PermissionGroupId) =>
  createSelector(selectPermissions, (state) => !!state?.reconfirmed[group]);

/** Whether his last answer to it was a yes. `PermissionView.isGiven` tells whether that still counts. */
export const isGiven = (permission: Pick<Permission, 'answer'> | null | undefined): boolean =>
  permission?.answer?.answer === true;
/** In milliseconds. The record itself goes back to the bank as it came. */
export const timeOf = (time: PermissionTime | number | undefined): number | undefined =>
  maybe(instant)(time, 'answer[].validFromTime');
/** A record that asks nothing stands below the questions. */
export const isSmallPrint = ({ texts, title }: Permission): boolean =>
  !title?.text && texts.length > 0 && texts.every(({ type }) => type === PermissionTextType.TypeEnum.FOOTNOTE);
/** Each of these is answered by itself; the others go with every yes. */
export const hasBox = (permission: Permission): boolean => permission.title !== undefined && !isSmallPrint(permission);

export interface CreditState extends Omit<PermissionView, 'permissions' | 'footnotes'> {
  permission: Permission | null;
  footnotes: Permission | null;
}
export const getCreditState = createSelector(
  getPermissionView(PermissionGroup.KREDIT),
  ({ permissions, footnotes, ...view }): CreditState => ({
    ...view,
    permission: permissions[0] ?? null,
    footnotes: footnotes[0] ?? null,
  }),
);
export const getLoadingCredit = createSelector(getCreditState, ({ isPending }) => isPending);
export const hasGivenCreditPermission = createSelector(getCreditState, (credit) => credit.isGiven);

const pensionsInfo = getPermissionView(PermissionGroup.PENSIONSINFO);
export const getPensionsInfoPermission = createSelector(
  pensionsInfo,
  ({ permissions }): Permission | undefined => permissions[0],
);
export const getHasPensionsInfoPermission = createSelector(pensionsInfo, (view) => view.isGiven);
export const isPensionsInfoPermissionLoading = createSelector(pensionsInfo, ({ loading }) => loading);

// --- Selectors of the marketing consents -----------------------------------------------------------------------------

const noMarketing: MarketingConsent = { loading: false, isDirty: false };
const selectMarketing = (group: MarketingGroup) =>
  createSelector(selectEnrollment, (enrollment) => enrollment?.marketing[group] ?? noMarketing);
const marketing = selectMarketing('marketing');
const marketingPartners = selectMarketing('marketing-partners');

const questions = (record?: MarketingRecord) => record?.sections.flatMap(({ permissions }) => permissions) ?? [];
function consentState({ loading, error, record }: MarketingConsent): MarketingConsentState {
  const given = questions(record).find(isGiven);
  return {
    loading,
    error,
    isValid: !!given,
    validFromTime: timeOf(given?.validFromTime ?? given?.answer?.latestUpdate),
  };
}

export const getMarketingState = createSelector(marketing, (state): MarketingState => ({
  ...consentState(state),
  marketingV2: state.record,
}));
export const getMarketingV2 = createSelector(marketing, ({ record }) => record);
export const isMarketingDirty = createSelector(marketing, ({ isDirty }) => isDirty);
/** What a customer should know before he refuses. */
export const getMarketingRejectionNote = createSelector(marketing, ({ record }) => record?.page?.rejectionNote ?? '');
/** `eletronicPermissionTitle` is what the bank calls its electronic messages. */
export const getMarketingViewModel = (bankNumber: number) =>
  createSelector(getMarketingState, isMarketingDirty, (marketing, isDirty) => ({
    loading: marketing.loading,
    isDirty,
    eletronicPermissionTitle:
      questions(marketing.marketingV2).find(
        ({ type, serialNumber }) => type === channels.ELEKTRONISK && (!isBank1({ bankNumber }) || serialNumber === 3),
      )?.title ?? '',
    marketing,
  }));

export const getMarketingPartnersState = createSelector(marketingPartners, (state): MarketingPartnersState => ({
  ...consentState(state),
  marketingPartners: state.record,
}));
export const getLoadingMarketingPartners = createSelector(marketingPartners, ({ loading }) => loading);
export const hasMarketingPartnersPermission = createSelector(getMarketingPartnersState, ({ isValid }) => isValid);
export const isMarketingPartnersDirty = createSelector(marketingPartners, ({ isDirty }) => isDirty);
export const getMarketingPartnersViewModel = createSelector(
  getMarketingPartnersState,
  isMarketingPartnersDirty,
  (marketingPartners, isDirty) => ({ loading: marketingPartners.loading, isDirty, marketingPartners }),
);
