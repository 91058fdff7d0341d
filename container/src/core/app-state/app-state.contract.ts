import { createAction, createFeatureSelector, createSelector, props } from '@ngrx/store';

/** Events of the whole app: start, background, inactivity and navigation. */
export const AppStateActions = {
  initialize: createAction('[App State] Initialize'),
  hasInitialized: createAction('[App State] Has initialized'),
  /**
   * Until `finishSupressAppStateChange`, leaving and returning to the foreground is ignored, because a system dialog or
   * another app is asking the customer something.
   */
  beginSupressAppStateChange: createAction('[App State] Begin supress app state change'),
  finishSupressAppStateChange: createAction('[App State] Finish supress app state change'),
  suspend: createAction('[App State] App suspend'),
  resume: createAction('[App State] App resume'),
  showTimeoutCountdown: createAction('[App State] Show "App timeout imminent"-warning'),
  inactivityTimeout: createAction('[App State] Inactivity timeout'),
  timeoutCountdownHidden: createAction('[App State] "App timeout imminent"-warning removed'),
  continueLoginSession: createAction('[App State] Continue login session'),
  hasNavigatedToLogin: createAction('[App State] Has navigated to login'),
  /** Closes documents and all other windows that the app has opened. */
  closePdfViewer: createAction('[App State] Close PDF viewer'),
  tabNavigation: createAction('[App State] Started navigating to new tab', props<{ tab: string }>()),
  finishTabNavigation: createAction('[App State] Finished navigating to new tab', props<{ tab: string }>()),
  beginHardwareBackNavigation: createAction('[App State] Start navigation backwards with hardware back button'),
  finishHardwareBackNavigation: createAction('[App State] Finish navigation backwards with hardware back button'),
  exitApp: createAction('[App State] Exit app'),
  checkAppStatus: createAction('[App State] Check App Status'),
} as const;

export interface AppState {
  /** True when the first page is shown. */
  initialized: boolean;
  appStateChangeSupressed: boolean;
  timeoutWarningShown: boolean;
}

export const appStateKey = 'appState';
const selectAppState = createFeatureSelector<AppState>(appStateKey);

export const AppStateSelectors = {
  selectAppState,
  isInitialized: createSelector(selectAppState, (state) => state.initialized),
  isAppStateChangeSupressed: createSelector(selectAppState, (state) => state.appStateChangeSupressed),
  isTimeoutWarningShown: createSelector(selectAppState, (state) => state.timeoutWarningShown),
};
