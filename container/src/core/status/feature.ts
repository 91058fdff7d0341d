/*
 * Bundles the pages, guards, effects and icons with which the app reacts to a closed bank, an
 * outdated version or a missing connection.
 */
import { provideEffects } from '@ngrx/effects';
import type { Feature } from '../feature';
import { AppStatusEffects } from './app-status.effects';
import { AppStatusGuard } from './app-status.guard';
import { icons } from './icons';
import { NetworkGuard } from './network.guard';

/**
 * The keys of `loginPages` must match the names after `/login/` that the guards, the service and
 * the effects use. Each page's code is loaded when it is first needed.
 */
export const status: Feature = {
  loginPages: {
    disconnected: { loadComponent: () => import('./disconnected.component').then((m) => m.DisconnectedComponent) },
    'closed-bank': { loadComponent: () => import('./closed-bank.component').then((m) => m.ClosedBankComponent) },
    'update-app': {
      loadComponent: () => import('./app-version-invalid.component').then((m) => m.AppVersionInvalidComponent),
    },
    'update-os': {
      loadComponent: () => import('./os-version-invalid.component').then((m) => m.OsVersionInvalidComponent),
    },
  },
  guards: { NetworkGuard, AppStatusGuard },
  providers: [provideEffects(AppStatusEffects)],
  icons,
};
