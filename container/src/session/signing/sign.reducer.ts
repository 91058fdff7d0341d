/*
 * Keeps the latest answer for each step of a signing under its own key, so that one step's answer
 * leaves those of the other steps in place. A cancelled e-ID and an internal error share
 * `signInterruption`, and only the error has a `messageId`.
 */
import { createReducer, on } from '@ngrx/store';
import { SignActions, type SignState } from './contract';

/**
 * A reset returns this very object, so resetting a state that is already empty changes no
 * reference and wakes no selector.
 */
const emptyState: SignState = {};

/** Each result is copied, so that the page is notified even if it equals the previous one. */
export const signReducer = createReducer(
  emptyState,
  on(SignActions.reset, () => emptyState),
  on(SignActions.initResult, (state, { payload }): SignState => ({ ...state, signInitState: { ...payload } })),
  on(SignActions.otpCardResult, (state, { payload }): SignState => ({ ...state, signOTPCardResult: { ...payload } })),
  on(SignActions.gemaltoResult, (state, { payload }): SignState => ({ ...state, signGemaltoResult: { ...payload } })),
  on(SignActions.otpAppResult, (state, { payload, signOtpChallenge, codeAppSerialNumber }): SignState => ({
    ...state,
    signOTPAppResult: { payload, signOtpChallenge, codeAppSerialNumber },
  })),
  on(SignActions.authBrowserResult, (state, { signId }): SignState => ({
    ...state,
    signAuthBrowserResult: { signId },
  })),
  on(SignActions.errorRetry, (state, { onError }): SignState => ({ ...state, signErrorRetry: { ...onError } })),
  on(SignActions.errorInternal, (state, { messageId }): SignState => ({ ...state, signInterruption: { messageId } })),
  on(SignActions.authenticationBrowserCancelled, (state): SignState => ({ ...state, signInterruption: {} })),
);
