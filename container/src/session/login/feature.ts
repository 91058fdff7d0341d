import { provideEffects } from '@ngrx/effects';
import { provideState } from '@ngrx/store';
import type { Feature } from '../../core/contract';
import { enrollmentKey, nativeLoginKey } from './contract';
import { EnrollmentEffects } from './enrollment/enrollment.effects';
import { enrollmentReducer } from './enrollment/enrollment.reducer';
import { icons } from './icons';
import { LoginEffects } from './pin-login/login.effects';
import { nativeLoginReducer } from './pin-login/native-login.reducer';

const choosePincode = {
  loadComponent: () => import('./pages/choose-pincode.component').then((m) => m.ChoosePincodeComponent),
};

export const login: Feature = {
  providers: [
    provideState(nativeLoginKey, nativeLoginReducer),
    provideState(enrollmentKey, enrollmentReducer),
    provideEffects(LoginEffects, EnrollmentEffects),
  ],
  icons,
  loginPages: {
    '': { loadComponent: () => import('./pages/login-page.component').then((m) => m.LoginPageComponent) },
    'create-pincode': choosePincode,
    'verify-pincode': choosePincode,
    'login-pincode': {
      loadComponent: () => import('./pages/login-pincode.component').then((m) => m.LoginPincodeComponent),
    },
    'auth-error': {
      loadComponent: () => import('./pages/login-auth-error.component').then((m) => m.LoginAuthErrorComponent),
    },
    logout: { loadComponent: () => import('./pages/logout.component').then((m) => m.LogoutComponent) },
  },
  outerRoutes: [
    {
      path: 'error',
      loadComponent: () => import('./pages/fatal-error.component').then((m) => m.FatalErrorComponent),
    },
  ],
};
