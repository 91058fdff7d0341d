/*
 * Holds the state of the customer's consents: for each permission group the verdict, the loaded
 * questions and the page to go to afterwards, and beside them the two marketing consents. The
 * verdict sits in `groups` and the questions in `views`, so a failed check doesn't touch the
 * questions, and a failed load doesn't touch the verdict. Handlers merge their changes over the
 * old entry through small helpers. The flags `loading`, `isPending` and `isDirty` decide whether a
 * later answer or failure may replace the data that is there.
 */
import { combineReducers, createReducer, on } from '@ngrx/store';
import {
  ClearPermissionRedirectUrl,
  GenericPermissionModalClosed,
  GetMarketing,
  GetMarketingPartners,
  GetPermission,
  GetPermissionFailure,
  GetPermissionRecords,
  GetPermissionRecordsFailure,
  GetPermissionRecordsSuccess,
  isGiven,
  isSmallPrint,
  type MarketingConsent,
  type MarketingGroup,
  MarketingLoaded,
  MarketingLoadFailure,
  MarketingSaved,
  MarketingSaveFailure,
  noPermissionView,
  OpenGenericPermissionModal,
  type PermissionEntry,
  PermissionGroup,
  type PermissionGroupId,
  type PermissionsState,
  type PermissionView,
  SaveMarketing,
  SaveMarketingPartners,
  SavePermissions,
  SavePermissionsFailure,
  SavePermissionsSuccess,
  SetCreditPermissionRedirectUrl,
  SetMarketingDirty,
  SetMarketingPartnersDirty,
  SetPermissionRedirectUrl,
  SetPermissionValidity,
  timeOf,
  WithdrawMarketing,
  WithdrawMarketingPartners,
  WithdrawPermissions,
  WithdrawPermissionsSuccess,
} from './contract';

/**
 * No group has an entry at first, so a lookup by group can give undefined, and the helpers below
 * fill in defaults.
 */
const initialState: PermissionsState = { groups: {}, views: {}, returns: {}, isModalOpen: false, reconfirmed: {} };

/**
 * `lastVerdict` changes only with a real verdict: if the first check fails, `isValid` becomes
 * false but `lastVerdict` stays unset. A failed save with `mustReload` resets the view and leaves
 * it loading and pending, so a reload has to follow to end that state. Without `mustReload`, the
 * questions stay and both flags are cleared.
 */
const permissions = createReducer(
  initialState,
  on(GetPermission, (state, { permissionGroup }) => withEntry(state, permissionGroup, { loading: true })),
  on(SetPermissionValidity, SavePermissionsSuccess, WithdrawPermissionsSuccess, (state, { permissionGroup, isValid }) =>
    withEntry(state, permissionGroup, { isValid, lastVerdict: isValid, loading: false, error: undefined }),
  ),
  on(GetPermissionFailure, (state, { permissionGroup, error }) =>
    withEntry(state, permissionGroup, {
      // After a failed check `isValid` must not stay null, because callers wait for a value. A known value is kept.
      isValid: state.groups[permissionGroup]?.isValid ?? false,
      loading: false,
      error,
    }),
  ),

  on(GetPermissionRecords, (state, { permissionGroup }) => {
    const { isPending, permissions } = state.views[permissionGroup] ?? noPermissionView;
    // Decides what a failure of this load may do. With two questions loaded and no change under
    // way, `isPending` stays false and they survive the failure. After a save or withdrawal it is
    // already true and stays so, and the failure drops them.
    return withView(state, permissionGroup, { loading: true, isPending: isPending || !permissions.length });
  }),
  on(SavePermissions, WithdrawPermissions, (state, { permissionGroup }) =>
    withView(state, permissionGroup, { loading: true, isPending: true }),
  ),
  on(GetPermissionRecordsSuccess, (state, { permissionGroup, records }) =>
    withView(state, permissionGroup, {
      loading: false,
      isPending: false,
      error: undefined,
      permissions: records.filter((record) => !isSmallPrint(record)),
      footnotes: records.filter(isSmallPrint),
      validFromTime: timeOf(records.find((record) => isGiven(record) && record.validFromTime)?.validFromTime),
    }),
  ),
  on(GetPermissionRecordsFailure, (state, { permissionGroup, error }) =>
    // Keeps the loaded data, unless the customer has changed his answer.
    withView(state, permissionGroup, {
      ...(state.views[permissionGroup]?.isPending && noPermissionView),
      loading: false,
      error,
    }),
  ),
  on(SavePermissionsFailure, (state, { permissionGroup, mustReload }) =>
    withView(state, permissionGroup, {
      ...(mustReload && noPermissionView),
      loading: mustReload,
      isPending: mustReload,
    }),
  ),

  on(SetPermissionRedirectUrl, (state, { permissionGroup, redirectUrl, replaceUrl, backNavigate }) => ({
    ...state,
    returns: { ...state.returns, [permissionGroup]: { redirectUrl, replaceUrl, backNavigate } },
  })),
  on(SetCreditPermissionRedirectUrl, (state, { redirectUrl }) => ({
    ...state,
    returns: { ...state.returns, [PermissionGroup.KREDIT]: { redirectUrl, replaceUrl: false, backNavigate: false } },
  })),
  on(ClearPermissionRedirectUrl, (state, { permissionGroup }) => ({
    ...state,
    returns: { ...state.returns, [permissionGroup]: undefined },
  })),

  on(OpenGenericPermissionModal, (state, { permissionGroup, settingsMode, reconfirmMode }) => {
    // Returns the same object, so a second request to open changes neither `reconfirmed` nor the
    // view.
    if (state.isModalOpen) return state;
    const opened = { ...state, isModalOpen: true, reconfirmed: {} };
    // In these two modes the view is not marked as pending, even if it holds a yes.
    if (settingsMode || reconfirmMode) return opened;
    // The page asks for a consent that is missing. So an older yes is probably outdated, and has to be loaded again.
    const isOutdated = state.views[permissionGroup]?.permissions.some(isGiven);
    // Pending doesn't remove the old questions at once, but if the next load fails, they are
    // dropped instead of kept. Without a view, `isOutdated` is undefined and nothing is marked.
    return isOutdated ? withView(opened, permissionGroup, { isPending: true }) : opened;
  }),
  on(GenericPermissionModalClosed, (state, { permissionGroup, isReconfirmed }) => ({
    ...state,
    isModalOpen: false,
    reconfirmed: { [permissionGroup]: isReconfirmed },
    // Clears the redirect. Otherwise a later consent would open that page.
    returns: { ...state.returns, [permissionGroup]: undefined },
  })),
);

function withEntry(
  state: PermissionsState,
  group: PermissionGroupId,
  changes: Partial<PermissionEntry>,
): PermissionsState {
  // The order matters: defaults, then the stored entry, then the changes. A change that is present
  // but undefined, such as `error: undefined`, overwrites the stored value; one that is left out
  // keeps it.
  const entry = { isValid: null, loading: null, ...state.groups[group], ...changes };
  return { ...state, groups: { ...state.groups, [group]: entry } };
}

function withView(
  state: PermissionsState,
  group: PermissionGroupId,
  changes: Partial<PermissionView>,
): PermissionsState {
  // The failure handlers spread `noPermissionView` again inside `changes`, because the stored view
  // would otherwise win over the defaults at the front.
  const view = { ...noPermissionView, ...state.views[group], ...changes };
  return { ...state, views: { ...state.views, [group]: view } };
}

// --- Marketing -------------------------------------------------------------------------------------------------------

const initialMarketing: Readonly<Record<MarketingGroup, MarketingConsent>> = {
  marketing: { loading: false, isDirty: false },
  'marketing-partners': { loading: false, isDirty: false },
};

/**
 * `loading` tells a failed load what to do with the record: if it is true, the record is cleared,
 * while a failed refresh in the background finds it false and keeps the record. A successful save
 * clears only `isDirty`, so `loading` stays true until a load has ended.
 */
const marketing = createReducer(
  initialMarketing,
  on(GetMarketing, (state) => withFirstLoad(state, 'marketing')),
  on(GetMarketingPartners, (state) => withFirstLoad(state, 'marketing-partners')),
  on(SaveMarketing, WithdrawMarketing, (state) => withConsent(state, 'marketing', { loading: true })),
  on(SaveMarketingPartners, WithdrawMarketingPartners, (state) =>
    withConsent(state, 'marketing-partners', { loading: true }),
  ),
  on(MarketingLoaded, (state, { group, record }) =>
    // If the customer has unsaved choices, keeps the old record. A new one would undo them.
    withConsent(state, group, { loading: false, error: undefined, ...(state[group].isDirty ? {} : { record }) }),
  ),
  on(MarketingLoadFailure, (state, { group, error }) =>
    withConsent(state, group, { loading: false, error, ...(state[group].loading ? { record: undefined } : {}) }),
  ),
  on(MarketingSaved, (state, { group }) => withConsent(state, group, { isDirty: false })),
  on(MarketingSaveFailure, (state, { group, isWithdrawal, isUnknown }) => {
    // Hides the customer's choices until the reload shows what the bank has saved.
    if (isUnknown) return withConsent(state, group, { loading: true, isDirty: false });
    // The choices are still on the page, and still not saved.
    return withConsent(state, group, { loading: false, ...(isWithdrawal ? {} : { isDirty: true }) });
  }),
  on(SetMarketingDirty, (state, { isDirty }) => withConsent(state, 'marketing', { isDirty })),
  on(SetMarketingPartnersDirty, (state, { isDirty }) => withConsent(state, 'marketing-partners', { isDirty })),
);

/**
 * Sets `loading` only if there is no record yet or it was already set, so a refresh doesn't hide a
 * record that is there. The handlers above can use this constant before its definition, because
 * they run only when an action arrives.
 */
const withFirstLoad = (state: Readonly<Record<MarketingGroup, MarketingConsent>>, group: MarketingGroup) =>
  withConsent(state, group, { loading: state[group].loading || !state[group].record });

/**
 * Leaving out `record` keeps the old one, while `record: undefined` removes it. That is why the
 * handlers spread `{}` when nothing should change.
 */
const withConsent = (
  state: Readonly<Record<MarketingGroup, MarketingConsent>>,
  group: MarketingGroup,
  changes: Partial<MarketingConsent>,
) => ({ ...state, [group]: { ...state[group], ...changes } });

/**
 * Both reducers receive every action. The names here become the keys in the state, so renaming one
 * moves its data.
 */
export const enrollmentReducer = combineReducers({ permissions, marketing });
