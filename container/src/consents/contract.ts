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

/** How the bank may contact the customer, or what he consents to. */
export const PermissionChannelType = { TypeEnum: { ...channels, COOKIE: 'COOKIE' } } as const;
export const PermissionTextType = {
  TypeEnum: { HEADER: 'HEADER', TITLE: 'TITLE', BODYTEXT: 'BODY_TEXT', NOTE: 'NOTE', FOOTNOTE: 'FOOT_NOTE' },
} as const;

export interface PermissionText {
  /** One of `PermissionTextType.TypeEnum`. Other types are not shown. */
  type: string;
  /** HTML. It is always sanitised before it is shown. */
  text: string;
}
export interface PermissionAnswer {
  /** Undefined until the customer has answered. */
  answer?: boolean;
  number: number;
  /** In milliseconds. */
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
  /** Answered together with the other questions, without a checkbox of its own. */
  implicit?: boolean;
  texts: readonly PermissionText[];
  /** Only a question that is shown as a card with a checkbox has a title. It may be empty. */
  title?: { text: string } | null;
  answer?: PermissionAnswer;
  validFromTime?: PermissionTime;
  latestUpdate?: number;
}

/** A question of the marketing consents. */
export interface PermissionV2 extends Omit<Permission, 'title' | 'texts'> {
  title: string;
  /** HTML. */
  body: string;
  /** One of `PermissionV2.DisplayTypeEnum`, in any letter case. It is sent back unchanged. */
  displayType: string;
}
export const PermissionV2 = {
  TypeEnum: channels,
  DisplayTypeEnum: { Card: 'Card', Text: 'Text' },
} as const;

/** A marketing consent with its texts. Every `body` is HTML. */
export interface MarketingRecord {
  /** Only the consent to the bank's own marketing has this. */
  page?: { body: string; rejectionNote?: string };
  sections: readonly { title: string; body: string; permissions: readonly PermissionV2[] }[];
  scope?: { title: string; body: string };
  footnotes: readonly { title: string; body: string }[];
}

// --- Whether a consent is valid --------------------------------------------------------------------------------------

export const GetPermission = createAction(
  '[Permission] Get Permission',
  props<{ permissionGroup: PermissionGroupId }>(),
);
export const GetPermissionFailure = createErrorAction(
  '[Permission] Get Permission Failure',
  errorProps<{ permissionGroup: PermissionGroupId; error: unknown }>(),
  { showNotification: false }, // the feature that needs the consent handles the error
);
export const SetPermissionValidity = createAction(
  '[Permission] Set Permission Validity',
  props<{ permissionGroup: PermissionGroupId; isValid: boolean }>(),
);
export const GetTransferPermission = createAction('[Transfer Permission] Get Transfer Permission');

export interface TransferPermissionCheck {
  /**
   * Emits once whether the customer may transfer money. If not, sends him to the page of the consent, from which he
   * returns to `redirectUrl`.
   */
  createRedirectingTransferPermissionCheck(redirectUrl: string): Observable<boolean>;
}
/** Checks whether the customer may transfer money, for pages that start a transfer. */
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
  { showNotification: false }, // the page shows the error
);

interface SaveOptions {
  permissionGroup: PermissionGroupId;
  /** After saving, continues to the page that the customer wanted to open. Pages in the settings stay open instead. */
  redirectOnSuccess?: boolean;
  /** Shows a message that the consent was saved, for places where no page shows it. */
  showSuccessToast?: boolean;
}
interface SaveEnd {
  /** The customer had left the page, and was shown the outcome where he was. */
  wasShownElsewhere?: boolean;
}
/** Saves the customer's answers. The records must already contain them, see `PermissionsService.setAnswer`. */
export const SavePermissions = createAction(
  '[Permission] Save Permissions',
  props<SaveOptions & { permissions: readonly Permission[] }>(),
);
export const SavePermissionsSuccess = createAction(
  '[Permission] Save Permissions Success',
  props<SaveOptions & SaveEnd & { isValid: boolean }>(),
);
/** Withdraws all answers of the group. */
export const WithdrawPermissions = createAction('[Permission] Withdraw Permissions', props<SaveOptions>());
export const WithdrawPermissionsSuccess = createAction(
  '[Permission] Withdraw Permissions Success',
  props<SaveOptions & SaveEnd & { isValid: boolean }>(),
);
/** The bank has refused to save or withdraw the consent, or the outcome is unknown. */
export const SavePermissionsFailure = createErrorAction(
  '[Permission] Save Permissions Failure',
  /**
   * `isYesLost`: the customer has consented, but it is unknown whether the bank has saved it. `mustReload`: it is unknown
   * what the bank has saved, and the questions are loaded again.
   */
  errorProps<{ permissionGroup: PermissionGroupId; error: unknown; isYesLost: boolean; mustReload: boolean }>(),
  { showNotification: false }, // the effects show a message for the group
);

/** The page to open after the customer has consented. */
export const SetPermissionRedirectUrl = createAction(
  '[Permission] Set Permission Redirect Url',
  props<{ permissionGroup: PermissionGroupId } & PermissionReturn>(),
);
export const ClearPermissionRedirectUrl = createAction(
  '[Permission] Clear Permission Redirect Url',
  props<{ permissionGroup: PermissionGroupId }>(),
);

// --- The modal that can show any consent -----------------------------------------------------------------------------

export const OpenGenericPermissionModal = createAction(
  '[Permission] Open Generic Permission Modal',
  props<GenericPermissionModalOptions>(),
);
export const CloseGenericPermissionModal = createAction('[Permission] Close Generic Permission Modal');
export const GenericPermissionModalClosed = createAction(
  '[Permission] Generic Permission Modal Closed',
  /** `isValid`: the customer has consented. `isReconfirmed`: he has confirmed an existing consent again. */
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

/** The results of the actions above, for both marketing consents. */
export const MarketingLoaded = createAction(
  '[Marketing] Marketing Loaded',
  props<{ group: MarketingGroup; record: MarketingRecord }>(),
);
export const MarketingLoadFailure = createErrorAction(
  '[Marketing] Marketing Load Failure',
  errorProps<{ group: MarketingGroup; error: unknown }>(),
  { showNotification: false }, // the page shows the error
);
export const MarketingSaved = createAction(
  '[Marketing] Marketing Saved',
  props<{ group: MarketingGroup; redirectOnSuccess: boolean }>(),
);
export const MarketingSaveFailure = createErrorAction(
  '[Marketing] Marketing Save Failure',
  /** `isUnknown`: the bank's answer was lost, so it may have saved the change. */
  errorProps<{ group: MarketingGroup; isWithdrawal: boolean; isUnknown: boolean; error: unknown }>(),
  { showNotification: false }, // the effects show a message of their own
);

// --- State: "enrollment" in the store's feature "general" ------------------------------------------------------------

export interface PermissionEntry {
  /**
   * Whether the consent is valid; null until the first answer. If that request fails, it is false and `error` is set.
   */
  isValid: boolean | null;
  /** The gateway's last answer. A failed request doesn't change it. */
  lastVerdict?: boolean;
  loading: boolean | null;
  error?: unknown;
}
/** The data of a consent that a page or a modal shows. */
export interface PermissionView {
  /** True while the consent is being loaded or saved. */
  loading: boolean;
  /** True if a placeholder must be shown: nothing is loaded yet, or the customer's answer is being saved. */
  isPending: boolean;
  error?: unknown;
  /** The questions of the consent; empty until they are loaded. */
  permissions: readonly Permission[];
  /** Small print below the questions. */
  footnotes: readonly Permission[];
  /** The time since which the consent has been valid. */
  validFromTime?: number;
  /** The customer has agreed to the bank's current questions, not only to older ones. */
  isGiven: boolean;
}
interface PermissionReturn {
  /** The address to open. It can also open a modal: "/(modal:path)". */
  redirectUrl: string;
  replaceUrl: boolean;
  /** True if the customer was sent to the consent's page, false if it was opened as a modal. */
  backNavigate: boolean;
}
export interface PermissionsState {
  groups: Readonly<Partial<Record<PermissionGroupId, PermissionEntry>>>;
  views: Readonly<Partial<Record<PermissionGroupId, Omit<PermissionView, 'isGiven'>>>>;
  returns: Readonly<Partial<Record<PermissionGroupId, PermissionReturn>>>;
  isModalOpen: boolean;
  /** The consents that the customer has confirmed again in the modal that was opened last. */
  reconfirmed: Readonly<Partial<Record<PermissionGroupId, boolean>>>;
}
/** The shared part of the two states below. */
interface MarketingConsentState {
  /** True if a placeholder must be shown. */
  loading: boolean;
  error?: unknown;
  /** True if the customer has agreed to at least one question. */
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
  /** True if the customer has choices that are not saved yet. */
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
/** The check has failed, so the consent may be valid. */
const hasFailed = ({ isValid, error }: PermissionEntry) => !!error && !isValid;
/** Whether each consent that was checked is valid; null if that is unknown. */
export const getPermissionValidities = createSelector(
  selectPermissions,
  (state): Readonly<Partial<Record<PermissionGroupId, boolean | null>>> =>
    Object.fromEntries(
      Object.entries(state?.groups ?? {}).map(([group, entry]) => [group, hasFailed(entry) ? null : entry.isValid]),
    ),
);
export const getFailedPermissions = createSelector(selectPermissions, (state) =>
  Object.entries(state?.groups ?? {}).flatMap(([group, entry]) =>
    hasFailed(entry) ? [group as PermissionGroupId] : [],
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
        // Cookies are different: the choice is also valid if the customer refuses all of them.
        const isYes = group !== PermissionGroup.COOKIE_CONSENT && view.permissions.some(isGiven);
        // The customer has consented, but the bank hasn't confirmed it yet: treat it as loading, even if the last check
        // said no.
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

/**
 * Whether the customer's last answer to the question was yes. `PermissionView.isGiven` tells whether the consent is
 * still valid.
 */
export const isGiven = (permission: Pick<Permission, 'answer'> | null | undefined): boolean =>
  permission?.answer?.answer === true;
/** Returns the time in milliseconds. The record itself must be sent back to the bank unchanged. */
export const timeOf = (time: PermissionTime | number | undefined): number | undefined =>
  maybe(instant)(time, 'answer[].validFromTime');
/** Whether the record is only a footnote, without a question. */
export const isSmallPrint = ({ texts, title }: Permission): boolean =>
  !title?.text && texts.length > 0 && texts.every(({ type }) => type === PermissionTextType.TypeEnum.FOOTNOTE);
/** Whether the record only informs the customer: the bank accepts neither yes nor no as an answer. */
export const isInformation = ({ yesAllowed, noAllowed }: Permission): boolean =>
  yesAllowed === false && noAllowed === false;
/**
 * Whether the question has a checkbox of its own. Questions without one are answered with yes together with the others.
 */
export const hasBox = (permission: Permission): boolean => permission.title !== undefined && !isSmallPrint(permission);

/** Returns the question of a consent that has only one. */
const questionOf = (permissions: readonly Permission[]): Permission | undefined =>
  permissions.find((each) => !isInformation(each)) ?? permissions[0];

export interface CreditState extends Omit<PermissionView, 'permissions' | 'footnotes'> {
  permission: Permission | null;
  footnotes: Permission | null;
}
export const getCreditState = createSelector(
  getPermissionView(PermissionGroup.KREDIT),
  ({ permissions, footnotes, ...view }): CreditState => ({
    ...view,
    permission: questionOf(permissions) ?? null,
    footnotes: footnotes[0] ?? null,
  }),
);
export const getLoadingCredit = createSelector(getCreditState, ({ isPending }) => isPending);
export const hasGivenCreditPermission = createSelector(getCreditState, (credit) => credit.isGiven);

const pensionsInfo = getPermissionView(PermissionGroup.PENSIONSINFO);
export const getPensionsInfoPermission = createSelector(pensionsInfo, ({ permissions }) => questionOf(permissions));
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
/** A text to show the customer before he refuses marketing. */
export const getMarketingRejectionNote = createSelector(marketing, ({ record }) => record?.page?.rejectionNote ?? '');
/** `eletronicPermissionTitle` is the bank's name for its electronic messages. */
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
