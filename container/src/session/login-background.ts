import { provideEffects } from '@ngrx/effects';
import { provideState } from '@ngrx/store';
import type { Background } from '../core/contract';
import { enrollmentKey, nativeLoginKey } from './login/contract';
import { EnrollmentEffects } from './login/enrollment/enrollment.effects';
import { enrollmentReducer } from './login/enrollment/enrollment.reducer';
import { FrontpageEffects } from './login/pin-login/frontpage.effects';
import { LoginEffects } from './login/pin-login/login.effects';
import { nativeLoginReducer } from './login/pin-login/native-login.reducer';

/** Login by PIN and enrolment. The session itself is provided separately, when the app starts. */
export const login: Background = {
  providers: [
    provideState(nativeLoginKey, nativeLoginReducer),
    provideState(enrollmentKey, enrollmentReducer),
    provideEffects(FrontpageEffects, LoginEffects, EnrollmentEffects),
  ],
};
