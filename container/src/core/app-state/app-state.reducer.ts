/*
 * Keeps three flags of the running app: whether its start has ended, whether foreground changes
 * are suppressed, and whether the timeout warning shows. Answering, hiding, running out of time
 * and arriving at the login page all clear the warning, so no ending leaves it set.
 */
import { createReducer, on } from '@ngrx/store';
import { type AppState, AppStateActions } from './contract';

const initialState: AppState = { initialized: false, appStateChangeSupressed: false, timeoutWarningShown: false };

export const appStateReducer = createReducer(
  initialState,
  on(AppStateActions.hasInitialized, (state): AppState => ({ ...state, initialized: true })),
  on(AppStateActions.beginSupressAppStateChange, (state): AppState => ({ ...state, appStateChangeSupressed: true })),
  on(AppStateActions.finishSupressAppStateChange, (state): AppState => ({ ...state, appStateChangeSupressed: false })),
  on(AppStateActions.showTimeoutCountdown, (state): AppState => ({ ...state, timeoutWarningShown: true })),
  on(
    AppStateActions.continueLoginSession,
    AppStateActions.timeoutCountdownHidden,
    AppStateActions.inactivityTimeout,
    AppStateActions.hasNavigatedToLogin,
    (state): AppState => ({ ...state, timeoutWarningShown: false }),
  ),
);
