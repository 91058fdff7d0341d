import { provideEffects } from '@ngrx/effects';
import { provideState } from '@ngrx/store';
import type { Feature } from '../../core/contract';
import { enrollmentKey, nativeLoginKey } from './contract';
import { EnrollmentEffects } from './enrollment/enrollment.effects';
import { enrollmentReducer } from './enrollment/enrollment.reducer';
import { icons } from './icons';
import { LoginEffects } from './pin-login/login.effects';
import { nativeLoginReducer } from './pin-login/native-login.reducer';

export const login: Feature = {
  providers: [
    provideState(nativeLoginKey, nativeLoginReducer),
    provideState(enrollmentKey, enrollmentReducer),
    provideEffects(LoginEffects, EnrollmentEffects),
  ],
  icons,
  loginPages: {
    '': { loadComponent: () => import('./login-page.component').then((m) => m.LoginPageComponent) },
    logout: { loadComponent: () => import('./logout.component').then((m) => m.LogoutComponent) },
  },
};
