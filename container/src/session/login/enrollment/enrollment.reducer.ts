import { createReducer, on } from '@ngrx/store';
import { EnrollmentActions, type EnrollmentState, OAuthActions } from '../../contract';

export const enrollmentReducer = createReducer<EnrollmentState>(
  { isEnrolling: false },
  on(EnrollmentActions.beginAuthorization, EnrollmentActions.authorizationResponse, () => ({ isEnrolling: true })),
  on(
    // The issuer's page is open. If the customer closes it, he can start again.
    EnrollmentActions.beginAuthorizationSuccess,
    EnrollmentActions.authorizationSuccess,
    EnrollmentActions.enrollmentError,
    OAuthActions.authorizationErrorResponse,
    () => ({ isEnrolling: false }),
  ),
);
