/*
 * Keeps the progress and the failure counts of logins by PIN. The page reads the end of `loading`
 * from it, and the effects read the number of wrong PINs.
 */
import { createReducer, on } from '@ngrx/store';
import { EnrollmentActions, LoginPageActions, type NativeLoginState, OAuthActions } from '../../contract';
import { isWrongPincode } from '../contract';

const initialState: NativeLoginState = {
  loading: false,
  error: null,
  nativeLoginUsed: false,
  failedCount: 0,
  wrongPincodeCount: 0,
};

/**
 * The count in the error makes equal failures differ: `invalid_grant0`, then `invalid_grant1`. A
 * failure lists all fields instead of copying the state, so a new field must be added there too.
 * An enrolment resets the counts but keeps the error.
 */
export const nativeLoginReducer = createReducer(
  initialState,
  on(LoginPageActions.nativeLogin, (state): NativeLoginState => ({ ...state, loading: true, nativeLoginUsed: true })),
  on(OAuthActions.authorized, (state): NativeLoginState => ({
    ...state,
    error: null,
    loading: false,
    failedCount: 0,
    wrongPincodeCount: 0,
  })),
  on(OAuthActions.authorizationFailed, (state, { error }): NativeLoginState => ({
    error: `${error.message}${state.failedCount}`,
    failedCount: state.failedCount + 1,
    wrongPincodeCount: state.wrongPincodeCount + (isWrongPincode(error) ? 1 : 0),
    loading: false,
    nativeLoginUsed: false,
  })),
  on(EnrollmentActions.enrollDevice, (state): NativeLoginState => ({ ...state, failedCount: 0, wrongPincodeCount: 0 })),
  on(OAuthActions.terminateAuthorization, (state): NativeLoginState => ({
    ...state,
    nativeLoginUsed: false,
    failedCount: 0,
    wrongPincodeCount: 0,
  })),
);
