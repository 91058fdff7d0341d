import { createAction, createFeatureSelector, createSelector, props } from '@ngrx/store';

// --- A feature's request and its result ------------------------------------------------------------------------------

export enum SignPurpose {
  TRANSFER = 'TRANSFER',
  PAYBILL = 'PAYBILL',
}

export interface SignRequest {
  title: string;
  signId: string;
  signType?: `${SignPurpose}`;
  /** The layout of the signing page. The default is a full modal. */
  flavor?: 'modal' | 'drawer' | 'compact';
  /** Called when the customer has left the page. The result may come later. */
  onLeft?: () => void;
}
interface SignCompletedAnswer {
  signId: string;
  signData: string;
  signMetaData: Readonly<Record<string, unknown>>;
}
interface SignCanceledAnswer {
  signId: string;
}
export interface SignErrorAnswer {
  signId: string;
  errorMessage: string;
  errorCode: number;
}

// --- The data of the signing service ---------------------------------------------------------------------------------

/** The customer's second factor, besides his PIN. */
export enum SignOtpType {
  OTPCARD = 'OTPCARD',
  GEMALTO = 'GEMALTO',
  CODEAPP = 'CODEAPP',
  MITID = 'MITID',
}
/** "nativeropc" asks for the PIN and a second factor, "nativeropcnootp" for the PIN alone. */
export const SignType = { PIN_AND_OTP: 'nativeropc', PIN: 'nativeropcnootp' } as const;

export enum SignValidationErrorCode {
  USER_PASSWORD_INVALID = 'USER_PASSWORD_INVALID',
  OTP_INVALID = 'OTP_INVALID',
  USER_PASSWORD_INVALID_USER_LOCKED = 'USER_PASSWORD_INVALID_USER_LOCKED',
  OTP_INVALID_USER_LOCKED = 'OTP_INVALID_USER_LOCKED',
  USER_LOCKED = 'USER_LOCKED',
  SESSION_INVALID_RELOGON = 'SESSION_INVALID_RELOGON',
  BACKEND_TEMPORARY_FAULT = 'BACKEND_TEMPORARY_FAULT',
  BACKEND_FAULT_500 = 'BACKEND_FAULT_500',
}

export interface SignInitRecord {
  readonly signId: string;
  readonly signType: string;
  readonly native: {
    /** Base64 of the HTML text to sign. */
    readonly signText: string;
    readonly signOtpType?: SignOtpType;
    /** The methods from which the customer can choose. */
    readonly signOtpTypes?: readonly SignOtpType[];
    readonly signAdditionalAuthenticationUrl?: string;
  };
  readonly error?: unknown;
  readonly errorCode?: string;
  readonly errorMessage?: string;
}
export interface SignOTPCardRecord {
  readonly signOtpChallenge: string;
  readonly signOtpSerialNumbers: readonly string[];
}
export type SignGemaltoRecord = Pick<SignOTPCardRecord, 'signOtpSerialNumbers'>;
export interface SignOTPAppRecord {
  /** The approval as the code app has sent it. */
  readonly payload: { readonly response: string; readonly signedResponse: string };
  readonly signOtpChallenge: string;
  readonly codeAppSerialNumber: string;
}

export interface SignValidateInput {
  readonly signId: string;
  /** The unchanged text from the signing service. */
  readonly signText: string;
  readonly pinCode: string;
  readonly signOtpType?: SignOtpType;
  readonly otp?: string;
  readonly otpKey?: string;
  readonly signOtpSerialNumber?: string;
  readonly signedResponse?: string;
}

export enum SignActionTypes {
  SignCreate = '[Sign API] Create Sign Init call',
  SignInit = '[Sign API] Sign Init call',
  InitSignResult = '[Sign API] Response from init sign request',
  SignReset = '[Sign API] Reset sign data',
  SignSwitchOTPCard = '[Sign API] Fetch nemid opt OTP Card',
  SignOTPCardResult = '[Sign API] OTP Card fetch result',
  SignSwitchGemalto = '[Sign API] Fetch nemid opt gemalto',
  SignGemaltoResult = '[Sign API] Gemalto fetch result',
  SignAwaitOTPApp = '[Sign API] Await OTP verification from Code App',
  SignOTPAppResult = '[Sign API] Code App OTP result',
  CancelCoadAppOTP = '[Sign API] Cancel Code App request',
  SignSwitchAutenticationBrowser = '[Sign API] Show authentication in browser',
  SignAuthBrowserResult = '[Sign API] Auth browser result',
  AutenticationBrowserCancelled = '[Sign API] Authentication browser closed by user',
  SignValidateNative = '[Sign API] Validate native signing input',
  SignErrorRetry = '[Sign API], Pin and OTP error',
  SignVerify = '[Sign API] Verify signing',
  SignVerified = '[Sign API] Signing verified - OK',
  SignCompleted = '[Sign API] Signing completed',
  SignCanceled = '[Sign API] Signing canceled by user',
  SignError = '[Sign API] Signing error',
  SignErrorInternal = '[Sign API] Sign Internal error',
}

interface SignIdPayload {
  payload: { signId: string };
}

/**
 * `create` starts a signing. It ends with the first of the next three actions that has the same sign id.
 * `SigningService` uses these four. All others are only for the signing page and its effects.
 */
export const SignActions = {
  create: createAction(SignActionTypes.SignCreate, props<{ payload: SignRequest }>()),
  completed: createAction(SignActionTypes.SignCompleted, props<{ payload: SignCompletedAnswer }>()),
  canceled: createAction(SignActionTypes.SignCanceled, props<{ payload: SignCanceledAnswer }>()),
  error: createAction(SignActionTypes.SignError, props<{ payload: SignErrorAnswer }>()),

  init: createAction(SignActionTypes.SignInit, props<{ signId: string }>()),
  initResult: createAction(SignActionTypes.InitSignResult, props<{ payload: SignInitRecord }>()),
  reset: createAction(SignActionTypes.SignReset),

  switchOTPCard: createAction(SignActionTypes.SignSwitchOTPCard, props<SignIdPayload>()),
  otpCardResult: createAction(SignActionTypes.SignOTPCardResult, props<{ payload: SignOTPCardRecord }>()),
  switchGemalto: createAction(SignActionTypes.SignSwitchGemalto, props<SignIdPayload>()),
  gemaltoResult: createAction(SignActionTypes.SignGemaltoResult, props<{ payload: SignGemaltoRecord }>()),
  awaitOTPApp: createAction(SignActionTypes.SignAwaitOTPApp, props<SignIdPayload>()),
  otpAppResult: createAction(SignActionTypes.SignOTPAppResult, props<SignOTPAppRecord>()),
  cancelCodeAppOTP: createAction(SignActionTypes.CancelCoadAppOTP, props<{ signId: string }>()),
  switchAuthenticationBrowser: createAction(
    SignActionTypes.SignSwitchAutenticationBrowser,
    props<{ payload: { signAutenticationUrl: string } }>(),
  ),
  authBrowserResult: createAction(SignActionTypes.SignAuthBrowserResult, props<{ signId: string }>()),
  authenticationBrowserCancelled: createAction(SignActionTypes.AutenticationBrowserCancelled),
  /** The second factor has failed. The customer can try again. */
  errorInternal: createAction(SignActionTypes.SignErrorInternal, props<{ messageId: string }>()),

  validateNative: createAction(SignActionTypes.SignValidateNative, props<SignValidateInput>()),
  errorRetry: createAction(
    SignActionTypes.SignErrorRetry,
    props<{ onError: { error: true; errorCode: SignValidationErrorCode } }>(),
  ),
  verify: createAction(SignActionTypes.SignVerify, props<SignIdPayload>()),
  verified: createAction(SignActionTypes.SignVerified, props<SignIdPayload>()),
} as const;

// --- The state that the signing page reads ---------------------------------------------------------------------------

/** The results of the current signing. Each is undefined until it has arrived. */
export interface SignState {
  readonly signInitState?: SignInitRecord;
  readonly signErrorRetry?: { readonly error: true; readonly errorCode: SignValidationErrorCode };
  readonly signOTPCardResult?: SignOTPCardRecord;
  readonly signGemaltoResult?: SignGemaltoRecord;
  readonly signOTPAppResult?: SignOTPAppRecord;
  readonly signAuthBrowserResult?: { readonly signId: string };
  /** Why the customer has to start again. Without `messageId` he has stopped it himself. */
  readonly signInterruption?: { readonly messageId?: string };
}

export const signKey = 'sign';
const selectSignState = createFeatureSelector<SignState>(signKey);
export const SignSelectors = {
  signInitState: createSelector(selectSignState, (state) => state.signInitState),
  signErrorRetry: createSelector(selectSignState, (state) => state.signErrorRetry),
  signOTPCardResult: createSelector(selectSignState, (state) => state.signOTPCardResult),
  signGemaltoResult: createSelector(selectSignState, (state) => state.signGemaltoResult),
  signOTPAppResult: createSelector(selectSignState, (state) => state.signOTPAppResult),
  signAuthBrowserResult: createSelector(selectSignState, (state) => state.signAuthBrowserResult),
  signInterruption: createSelector(selectSignState, (state) => state.signInterruption),
};
