/*
 * Defines how a refused or failed signing is reported. `SignEffects` looks an error code up in
 * `sessionRefusals` first and then in `signingRefusals`; a code in neither table lets the customer
 * try again. `toFailure` turns the `messageId` and `detail` of an entry into the props of
 * `signFailed` or `signOtpLocked`.
 */
import { createErrorAction, errorProps } from '../../core/contract';
import { type SignErrorAnswer, SignValidationErrorCode as Code } from './contract';

interface SignFailure {
  /** The key of the text that the customer reads. */
  readonly messageId: string;
  /**
   * A fixed English text from the tables, or the caught error as text. The toasts and alerts of
   * the effects use `messageId` instead.
   */
  readonly detail: string;
  readonly extension: '';
  readonly status: 0;
}

/** There is no general error message, because the effects show a more specific one. */
export const signFailed = createErrorAction('[Sign API] Signing failed', errorProps<{ error: SignFailure }>(), {
  showNotification: false,
});
/**
 * Sent instead of `signFailed` only for `OTP_INVALID_USER_LOCKED`, where the effects also show an
 * alert and not a toast.
 */
export const signOtpLocked = createErrorAction(
  '[Sign API] One-time code locked',
  errorProps<{ error: SignFailure }>(),
  {
    showNotification: false,
    notificationType: 'Alert',
  },
);

/**
 * `status` is 0 even after an HTTP error. If the check fails with 500, for example, that number is
 * found only inside `detail`, as `:500:`.
 */
export const toFailure = (messageId: string, detail: string): { error: SignFailure } => ({
  error: { messageId, detail, extension: '', status: 0 },
});

/** Error codes that end the session. */
export const sessionRefusals: Partial<Record<Code, { messageId: string; detail: string }>> = {
  [Code.USER_PASSWORD_INVALID_USER_LOCKED]: {
    messageId: 'sign-native.pin-user-locked',
    detail: 'The user has been locked - to many wrong pin code tries',
  },
  [Code.USER_LOCKED]: { messageId: 'sign-native.user-locked', detail: 'The user is locked' },
  [Code.SESSION_INVALID_RELOGON]: {
    messageId: 'sign-native.session-invalid',
    detail: 'The user session is invalid - re-logon',
  },
};

/** Error codes that end the signing. */
export const signingRefusals: Partial<
  Record<Code, Omit<SignErrorAnswer, 'signId'> & { messageId: string; detail: string }>
> = {
  [Code.OTP_INVALID_USER_LOCKED]: {
    errorCode: 4,
    errorMessage: 'The user has been locked - to many wrong otp code tries',
    messageId: 'sign-native.otp-user-locked',
    detail: 'The user has been locked - to many wrong otp code tries',
  },
  [Code.BACKEND_TEMPORARY_FAULT]: {
    errorCode: 2,
    errorMessage: 'Temporary fault - please retry',
    messageId: 'sign-native.temporary-fault',
    detail: 'Temporary fault - please retry',
  },
  [Code.BACKEND_FAULT_500]: {
    errorCode: 3,
    errorMessage: 'Backend fault (500)',
    messageId: 'sign-native.backend-fault',
    detail: 'Backend fault - please retry',
  },
};
