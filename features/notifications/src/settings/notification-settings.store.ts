/*
 * Holds the loaded settings and, separately, the sections that the customer is editing. Edits
 * change only the active sections, so the pages keep the loaded values until new settings are set.
 * Loading and saving each have their own flag, and the reducer moves these on the actions that the
 * effects send. Selectors read the state under one feature name, and pages are found by type and
 * key together.
 */
import {
  createActionGroup,
  createFeatureSelector,
  createReducer,
  createSelector,
  emptyProps,
  on,
  props,
} from '@ngrx/store';
import type { SectionErrors } from './details-sections-validator';
import type {
  DetailItem,
  DetailsPage,
  DetailsSection,
  DetailsSectionType,
  InputNumberItem,
  PageType,
  PushRecord,
  SettingsPage,
  SummaryPage,
} from './records';

interface NotificationSettingsState {
  /** Null until the settings are loaded. */
  readonly pages: readonly SettingsPage[] | null;
  /** Undefined until the settings are loaded. */
  readonly pushModal?: PushRecord | null;
  /**
   * Set by a failed load and cleared when the next fetch starts. A failed save does not set it,
   * and pages loaded earlier stay in place.
   */
  readonly hasError: boolean;
  /**
   * True from the save action until its success or error. Page requests are dropped meanwhile.
   */
  readonly isSaving: boolean;
  /** The sections of the open details page, with the customer's changes. */
  readonly activeDetailsSections: readonly DetailsSection[];
  /** True if the open details page has unsaved changes. */
  readonly hasChanges: boolean;
  /**
   * Translation keys by section. A section without an error is either absent or undefined.
   */
  readonly activeDetailsSectionsErrors: SectionErrors;
}

/**
 * What a load and a successful save have in common. Null for the push record means that the
 * settings are loaded but contain none, unlike undefined in the state.
 */
interface Settings {
  readonly pages: readonly SettingsPage[];
  readonly pushModal: PushRecord | null;
}

/**
 * Passed through the outcome actions so that the effects can leave out the toast and the closing
 * of overlays.
 */
interface ShownElsewhere {
  /** The customer has left the page, and has already seen the outcome. */
  readonly wasShownElsewhere: boolean;
}

/**
 * The names become camel-case creators: 'Get page settings' is called as getPageSettings. Renaming
 * an event therefore renames its creator in the reducer and the effects.
 */
export const NotificationSettingsActions = createActionGroup({
  source: 'Notification settings',
  events: {
    /** Loads the settings, unless they are being saved: the answer to that contains them. */
    'Get page settings': emptyProps(),
    'Fetch page settings': emptyProps(),
    'Set page settings': props<Settings>(),
    'Fetch page settings failure': emptyProps(),
    'Save active sections': props<{ postUrl: string; updatedSections: readonly DetailsSection[] }>(),
    'Save active sections success': props<Settings & ShownElsewhere>(),
    /** `isKnown`: the bank has refused the change. Otherwise it may have been saved. */
    'Save active sections error': props<ShownElsewhere & { isKnown: boolean }>(),
    'Clear active sections': emptyProps(),
    'Set active sections': props<{ sections: readonly DetailsSection[] }>(),
    'Update detail item': props<{ sectionType: DetailsSectionType; itemKey: string; newState: DetailItem }>(),
    'Update input item': props<{ sectionType: DetailsSectionType; newState: InputNumberItem }>(),
    'Set active sections errors': props<{ errors: SectionErrors }>(),
  },
});

/**
 * Null pages tell settings that are not loaded apart from an answer with an empty list.
 */
const initialState: NotificationSettingsState = {
  pages: null,
  hasError: false,
  isSaving: false,
  activeDetailsSections: [],
  hasChanges: false,
  activeDetailsSectionsErrors: {},
};

/**
 * A successful save only lowers the saving flag here; its pages arrive with the set action that
 * the effects send afterwards. Setting pages leaves the active sections alone, so an open details
 * page keeps its edits. Clearing the sections also removes the errors, whereas setting new ones
 * keeps them. Correcting an input turns { ACCOUNT_THRESHOLD: 'validation.account-threshold-empty'
 * } into { ACCOUNT_THRESHOLD: undefined }, and errors of other sections remain.
 */
export const notificationSettingsReducer = createReducer<NotificationSettingsState>(
  initialState,
  on(NotificationSettingsActions.fetchPageSettings, (state) => ({ ...state, hasError: false })),
  on(NotificationSettingsActions.setPageSettings, (state, { pages, pushModal }) => ({
    ...state,
    pages,
    pushModal,
  })),
  on(NotificationSettingsActions.fetchPageSettingsFailure, (state) => ({ ...state, hasError: true })),
  on(NotificationSettingsActions.saveActiveSections, (state) => ({ ...state, isSaving: true })),
  on(NotificationSettingsActions.saveActiveSectionsSuccess, (state) => ({ ...state, isSaving: false })),
  on(NotificationSettingsActions.saveActiveSectionsError, (state, { isKnown }) => ({
    ...state,
    isSaving: false,
    // If the outcome is unknown, the changes may be replaced by the settings that are loaded next.
    hasChanges: isKnown,
  })),
  on(NotificationSettingsActions.clearActiveSections, (state) => ({
    ...state,
    activeDetailsSections: [],
    hasChanges: false,
    activeDetailsSectionsErrors: {},
  })),
  on(NotificationSettingsActions.setActiveSections, (state, { sections }) => ({
    ...state,
    activeDetailsSections: sections,
    hasChanges: false,
  })),
  on(NotificationSettingsActions.updateDetailItem, (state, { sectionType, itemKey, newState }) =>
    changeSection(state, sectionType, (section) => ({
      ...section,
      items: section.items?.map((item) => (item?.itemKey === itemKey ? newState : item)),
    })),
  ),
  on(NotificationSettingsActions.updateInputItem, (state, { sectionType, newState }) => ({
    ...changeSection(state, sectionType, (section) => ({ ...section, inputNumberItem: newState })),
    // Removes the error, because the customer is correcting the value.
    activeDetailsSectionsErrors: { ...state.activeDetailsSectionsErrors, [sectionType]: undefined },
  })),
  on(NotificationSettingsActions.setActiveSectionsErrors, (state, { errors }) => ({
    ...state,
    activeDetailsSectionsErrors: errors,
  })),
);

/**
 * Applies the change to the sections of the given type and returns the others as the same objects.
 * Null entries are passed through.
 */
function changeSection(
  state: NotificationSettingsState,
  type: DetailsSectionType,
  change: (section: DetailsSection) => DetailsSection,
): NotificationSettingsState {
  // The page counts as changed after any edit, even one that restores the loaded value, because
  // nothing is compared.
  return {
    ...state,
    hasChanges: true,
    activeDetailsSections: state.activeDetailsSections.map((section) =>
      section?.detailsSectionType === type ? change(section) : section,
    ),
  };
}

/**
 * The reducer must be registered under this name. Otherwise the state is undefined, and the
 * selectors below throw when they read from it.
 */
const getState = createFeatureSelector<NotificationSettingsState>('notificationSettings');
const getPages = createSelector(getState, ({ pages }) => pages);
/**
 * A separate step, so that section errors are looked up again only when the errors object changes.
 */
const getErrors = createSelector(getState, (state) => state.activeDetailsSectionsErrors);

/**
 * The overloads tie the type argument to the kind of page returned, so callers need no cast. The
 * comparison of the page type below makes this hold at run time.
 */
function getPage(key: string, type: 'SUMMARY_PAGE'): (state: object) => SummaryPage | undefined;
function getPage(key: string, type: 'DETAILS_PAGE'): (state: object) => DetailsPage | undefined;
function getPage(key: string, type: PageType): (state: object) => SettingsPage | undefined {
  // Gives undefined both before loading and for an unknown key. Each call creates a new selector
  // with its own memory, so keep the result instead of calling this repeatedly.
  return createSelector(getPages, (pages) => pages?.find((page) => page.pageType === type && page.key === key));
}

export const NotificationSettingsSelectors = {
  getPages,
  getPage,
  getRootPage: getPage('', 'SUMMARY_PAGE'),
  getPushModal: createSelector(getState, ({ pushModal }) => pushModal),
  hasError: createSelector(getState, ({ hasError }) => hasError),
  isSaving: createSelector(getState, ({ isSaving }) => isSaving),
  getActiveSections: createSelector(getState, ({ activeDetailsSections }) => activeDetailsSections),
  hasChanges: createSelector(getState, ({ hasChanges }) => hasChanges),
  // Creates a new selector on each call, as getPage does.
  getSectionError: (type: DetailsSectionType) => createSelector(getErrors, (errors) => errors[type]),
};
