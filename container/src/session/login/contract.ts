import { createAction, createFeatureSelector, createSelector, props } from '@ngrx/store';
import type { OAuthTokenRecord } from '../contract';

export const LoginPageActions = {
  nativeLogin: createAction('[Login Page] Native Login', props<{ pinCode: string }>()),
  showReenrollAlert: createAction('[Login Page] Show reenroll alert'),
  storePincode: createAction('[Login Page] Store Pincode', props<{ pinCode: string }>()),
  navigateAfterLogin: createAction('[Login Page] Navigate after login', props<{ url?: string }>()),
  navigateToFrontpage: createAction('[Login Page] Navigate to frontpage', props<{ windowReload: boolean }>()),
  navigateToFrontpageUrl: createAction('[Login Page] Navigate to frontpage Url', props<{ url: string }>()),
  reloadPage: createAction('[Login Page] Reload page'),
  reloadPageFromPath: createAction('[Login Page] Reload page from path', props<{ pagePath: string }>()),
} as const;

/** The enrolment of a phone: the customer logs in at the issuer and chooses a PIN. */
export const EnrollmentActions = {
  enrollDevice: createAction('[Enrollment] Enroll Device', props<{ stubLogin: boolean }>()),
  beginAuthorization: createAction('[Enrollment] Begin Authorization', props<{ stubLogin: boolean }>()),
  beginAuthorizationSuccess: createAction('[Enrollment] Begin Authorization Success'),
  authorizationResponse: createAction('[Enrollment] Authorization Response', props<{ callbackUrl: string }>()),
  authorizationSuccess: createAction('[Enrollment] Authorization Success'),
  enrollmentError: createAction(
    '[Enrollment] Enrollment Error',
    props<{ error: { messageId: unknown; detail: string; status: number } }>(),
  ),
  enrollmentDone: createAction('[Enrollment] Enrollment Done', props<{ token: OAuthTokenRecord }>()),
  pincodeMatchError: createAction('[Enrollment] Pincode Match Error', props<{ attempts: number }>()),
} as const;

export interface NativeLoginState {
  readonly loading: boolean;
  /** The text of the last failure with its number, so that two equal failures are different values. */
  readonly error: string | null;
  readonly nativeLoginUsed: boolean;
  readonly failedCount: number;
  readonly wrongPincodeCount: number;
}
export const nativeLoginKey = 'nativeLogin';
const selectNativeLogin = createFeatureSelector<NativeLoginState>(nativeLoginKey);
export const NativeLoginSelectors = {
  loading: createSelector(selectNativeLogin, ({ loading }) => loading),
  error: createSelector(selectNativeLogin, ({ error }) => error),
  wrongPincodeCount: createSelector(selectNativeLogin, ({ wrongPincodeCount }) => wrongPincodeCount),
};
/**
 * Explanations that concern the encrypted package, not the PIN: a package sent twice is refused although its PIN may be
 * right.
 */
const ABOUT_PACKAGE = /\b(package|challenge|counter|replay)/i;
const IS_LOCKED = /USER_LOCKED$|\b(user|account|is|been) locked\b|\ber spærret\b/i;

/** The issuer's explanation of a refusal, as a text or a code. Often it is empty. */
const explanation = (failure: unknown): string => {
  const { localizedDescription = '', code = '' } =
    (failure as { tokenError?: { localizedDescription: string; code: string } } | undefined)?.tokenError ?? {};
  return `${localizedDescription} ${code}`;
};
/** Whether the issuer has refused the PIN. */
export const isWrongPincode = (failure: unknown): boolean =>
  !!(failure as Partial<Error> | undefined)?.message?.includes('invalid_grant') &&
  !ABOUT_PACKAGE.test(explanation(failure));
/** Whether the customer is locked out. Then even the right PIN is refused. */
export const isPincodeLocked = (failure: unknown): boolean =>
  isWrongPincode(failure) && IS_LOCKED.test(explanation(failure));

/** While `isEnrolling` is true, the customer waits for the issuer and can't start another enrolment. */
export interface EnrollmentState {
  readonly isEnrolling: boolean;
}
export const enrollmentKey = 'enrollment';
export const selectIsEnrolling = createSelector(
  createFeatureSelector<EnrollmentState>(enrollmentKey),
  ({ isEnrolling }) => isEnrolling,
);

export const AuthTelemetryEvent = {
  USER_CANCEL: 'cx1_auth_user_cancel',
  OAUTH_BEGIN_ENROLL: 'cx1_auth_begin_enrollment',
  LOGIN_REENROLL: 'cx1_login_reenroll',
  LOGIN_WRONG_PINCODE_REENROLL: 'cx1_login_wrong_pincode_reenroll',
} as const;

/** A value in the tab's storage that tells the PIN page why it was opened. */
export const LoginReason = {
  key: 'dk.tmq.login-reason',
  explicitLogout: 'explicit-logout',
  reenrollment: 're-enrollment',
} as const;
