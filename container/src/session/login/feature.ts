import type { Feature } from '../../core/contract';
import { icons } from './icons';

export const login: Feature = {
  icons,
  loginPages: {
    '': { loadComponent: () => import('./login-page.component').then((m) => m.LoginPageComponent) },
    logout: { loadComponent: () => import('./logout.component').then((m) => m.LogoutComponent) },
  },
};
