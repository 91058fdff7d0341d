import { createEnvironmentInjector, EnvironmentInjector, inject, Injectable } from '@angular/core';
import { type ActivatedRouteSnapshot, type CanActivateFn, NavigationEnd, Router } from '@angular/router';
import { combineReducers, provideState } from '@ngrx/store';
import { CONSOLE_TOKEN } from '@tx-q7700/corvelle-sdk';
import { loadOwnIcons } from '@tx-q7700/kit';
import { filter, take } from 'rxjs';
import { type Background, ContainerTelemetryStrategy, generalKey, type Guards } from '../core/contract';

/** Starts what works behind the pages, once: what the login needs before it, everything else behind it. */
@Injectable({ providedIn: 'root' })
export class BackgroundService {
  private readonly console = inject(CONSOLE_TOKEN);
  private readonly injector = inject(EnvironmentInjector);
  private readonly router = inject(Router);
  private readonly telemetry = inject(ContainerTelemetryStrategy);
  private general: NonNullable<Background['general']> = {};
  guards: Guards = {};

  readonly startLogin = once(async () => {
    this.loadAhead();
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

  /** While the customer logs in there is time to fetch what comes next. */
  private loadAhead(): void {
    const load = () => {
      import('./background').catch(() => undefined);
      // Loads the page that stands in for a lost one while something can still be loaded.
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
      // Starts each folder on its own: what one lacks costs the customer that folder, not the app.
      try {
        createEnvironmentInjector([...providers], this.injector);
      } catch (error) {
        this.console.error('A folder does not work behind the pages', error);
        this.telemetry.trackError(error, { tag: 'cxn_background_failed' });
      }
    }
  }
}

/** Gives the same promise to every caller; after a failure the next call tries again. */
function once(load: () => Promise<void>): () => Promise<void> {
  let loading: Promise<void> | undefined;
  return () =>
    (loading ??= load().catch((error: unknown) => {
      loading = undefined;
      throw error;
    }));
}

/** Stands beside a route's other guards, which ask in the meantime. */
export const withBackground: CanActivateFn = async (route) => {
  const background = inject(BackgroundService).start();
  fetchPages(route);
  await background;
  return true;
};

/** The browser fetches the pages while the guards ask; the router asks for them again, and tells of a failure. */
function fetchPages({ routeConfig, children }: ActivatedRouteSnapshot): void {
  Promise.resolve(routeConfig?.loadComponent?.()).catch(() => undefined);
  children.forEach(fetchPages);
}

/** Lets a page open that customers see before they are logged in, once its background stands. */
export const withLoginBackground: CanActivateFn = async (route) => {
  const background = inject(BackgroundService).startLogin();
  fetchPages(route);
  await background;
  return true;
};
