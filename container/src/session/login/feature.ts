import type { Feature } from '../../core/contract';

export const login: Feature = {
  loginPages: {
    '': { loadComponent: () => import('./login-page.component').then((m) => m.LoginPageComponent) },
    logout: { loadComponent: () => import('./logout.component').then((m) => m.LogoutComponent) },
  },
};
