import { createAction, props } from '@ngrx/store';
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

/** A phone becomes the customer's own: the issuer authorises it, the customer chooses a PIN. */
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
} as const;

export interface NativeLoginState {
  readonly loading: boolean;
  /** The last failure's text and its number, so that no two are the same. */
  readonly error: string | null;
  readonly nativeLoginUsed: boolean;
  readonly failedCount: number;
  readonly wrongPincodeCount: number;
}
export const nativeLoginKey = 'nativeLogin';

/** Stands in the tab's storage and tells the PIN page why it opens. */
export const LoginReason = {
  key: 'dk.tmq.login-reason',
  explicitLogout: 'explicit-logout',
  reenrollment: 're-enrollment',
} as const;
