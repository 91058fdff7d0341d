import { createEnvironmentInjector, EnvironmentInjector, inject, Injectable } from '@angular/core';
import { type ActivatedRouteSnapshot, type CanActivateFn, NavigationEnd, Router } from '@angular/router';
import { combineReducers, provideState } from '@ngrx/store';
import { CONSOLE_TOKEN } from '@tx-q7700/corvelle-sdk';
import { loadOwnIcons } from '@tx-q7700/kit';
import { filter, take } from 'rxjs';
import { type Background, ContainerTelemetryStrategy, generalKey, type Guards } from '../core/contract';

/** Starts the code behind the pages once: first what the login needs, and the rest after the login. */
@Injectable({ providedIn: 'root' })
export class BackgroundService {
  private readonly console = inject(CONSOLE_TOKEN);
  private readonly injector = inject(EnvironmentInjector);
  private readonly router = inject(Router);
  private readonly telemetry = inject(ContainerTelemetryStrategy);
  private general: NonNullable<Background['general']> = {};
  guards: Guards = {};

  readonly startLogin = once(async () => {
    this.preload();
    const [{ loginBackgrounds }] = await Promise.all([
      import(/* webpackChunkName: "login" */ './login-background'),
      loadOwnIcons(),
    ]);
    this.run(loginBackgrounds);
  });

  readonly start = once(async () => {
    const [{ backgrounds }] = await Promise.all([import('./background'), this.startLogin()]);
    this.run(backgrounds);
  });

  /**
   * Loads the code for the login and for the time after it. A new release may replace the files while the login page is
   * open.
   */
  private preload(): void {
    const load = () => {
      import('angular-oauth2-oidc').catch(() => undefined);
      import('./background').catch(() => undefined);
      // Loads the page that replaces others that can't be loaded, while there is still a connection.
      import('../host/feature-unavailable-page.component').catch(() => undefined);
    };
    this.router.events
      .pipe(
        filter((event) => event instanceof NavigationEnd),
        take(1),
      )
      .subscribe(() => (window.requestIdleCallback ?? setTimeout)(load));
  }

  private run(folders: readonly Background[]): void {
    this.guards = Object.assign({}, this.guards, ...folders.map(({ guards }) => guards));
    this.general = Object.assign({}, this.general, ...folders.map(({ general }) => general));
    const shared: Background = { providers: [provideState(generalKey, combineReducers(this.general))] };
    for (const { providers = [] } of [shared, ...folders]) {
      // Starts each folder separately, so that a failure affects only that folder.
      try {
        createEnvironmentInjector([...providers], this.injector);
      } catch (error) {
        this.console.error('A folder does not work behind the pages', error);
        this.telemetry.trackError(error, { tag: 'cxn_background_failed' });
      }
    }
  }
}

/** Returns the same promise to all callers. After a failure the next call tries again. */
function once(load: () => Promise<void>): () => Promise<void> {
  let loading: Promise<void> | undefined;
  return () =>
    (loading ??= load().catch((error: unknown) => {
      loading = undefined;
      throw error;
    }));
}

/** Runs at the same time as the route's other guards. */
export const startBackground: CanActivateFn = async (route) => {
  const background = inject(BackgroundService).start();
  fetchPages(route);
  await background;
  return true;
};

/**
 * Loads the pages while the guards are still running. The router loads them again from the browser's cache, and reports
 * failures.
 */
function fetchPages({ routeConfig, children }: ActivatedRouteSnapshot): void {
  Promise.resolve(routeConfig?.loadComponent?.()).catch(() => undefined);
  children.forEach(fetchPages);
}

/** Opens a page before the login, after the code that it needs has started. */
export const startLoginBackground: CanActivateFn = async (route) => {
  const background = inject(BackgroundService).startLogin();
  fetchPages(route);
  await background;
  return true;
};
