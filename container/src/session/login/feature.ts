/*
 * Describes the pages of the login to the app by their paths. Each page's code is imported only
 * when its route is opened, which keeps it out of the initial bundle.
 */
import type { Feature } from '../../core/contract';
import { icons } from './icons';

/**
 * Both PIN steps share this entry; the component tells them apart by the path of its route.
 */
const choosePincode = {
  loadComponent: () => import('./pages/choose-pincode.component').then((m) => m.ChoosePincodeComponent),
};

export const login: Feature = {
  icons,
  loginPages: {
    '': {
      loadComponent: () => import('./pages/login-page.component').then((m) => m.LoginPageComponent),
    },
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
  blockingRoutes: [
    { path: 'error', loadChildren: () => import('./pages/fatal-error.routes').then((m) => m.fatalErrorRoutes) },
  ],
};
