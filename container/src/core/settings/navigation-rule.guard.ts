/*
 * Lets a navigation to a child route pass, or sends the customer to the page of a pending task.
 * `canActivateChild` first checks whether a request is needed and still allowed, `loadOnce` then
 * gets the navigation state through the store, and `decide` turns it into true, a redirect or a
 * departure to another address. Calls within one router navigation share a request, while
 * `attempts` keeps counting across navigations.
 */
import { inject, Injectable } from '@angular/core';
import { type CanActivateChild, type GuardResult, Router } from '@angular/router';
import { Platform } from '@ionic/angular';
import { Store } from '@ngrx/store';
import { FeatureTogglingService, tabStorage, WINDOW_TOKEN } from '@tx-q7700/corvelle-sdk';
import { combineLatest, defer, first, from, map, type Observable, of, shareReplay, switchMap } from 'rxjs';
import { ENVIRONMENT, PostponeMode } from '../app-state/contract';
import { ContainerTelemetryStrategy } from '../telemetry/contract';
import { GetNavigation, getNavigationState, type NavigationState, NavigationType, OfferPostponement } from './contract';
import { POSTPONE_KEY, shouldFetchNavigationRule } from './navigation.store';

const MAX_NAVIGATION_ATTEMPTS = 5;

/** If the bank has set the customer a task, opens its page before he can use the app. */
@Injectable({ providedIn: 'root' })
export class NavigationRuleGuard implements CanActivateChild {
  private readonly isNative = inject(Platform).is('hybrid');
  private readonly router = inject(Router);
  private readonly rules = inject(ENVIRONMENT).bank.navigationRules ?? [];
  private readonly store = inject(Store);
  private readonly telemetry = inject(ContainerTelemetryStrategy);
  private readonly toggles = inject(FeatureTogglingService);
  private readonly window = inject(WINDOW_TOKEN);
  private attempts = 0;
  /**
   * Valid only for the router navigation whose id is in `stateFor`.
   */
  private state$?: Observable<NavigationState>;
  private stateFor?: number;

  /** How often the gateway was asked since the page was loaded. */
  set navigationAttempts(attempts: number) {
    this.attempts = attempts;
  }

  canActivateChild(): Observable<GuardResult> {
    if (!this.rules.length) return of(true);
    return combineLatest([
      // Read only once, because the answer itself changes it.
      this.store.select(shouldFetchNavigationRule).pipe(first()),
      this.toggles.isFeatureEnabled('core.blacklist-netbank-redirect'),
    ]).pipe(
      switchMap(([shouldFetch, oldBankRedirect]) => {
        // The counter rises only in `load`, so this message is sent on each call until the first
        // request.
        if (this.attempts === 0)
          this.telemetry.trackMessage('cx0_app_init_navigation_guard_init', {
            shouldFetchNavigationRule: shouldFetch,
            oldBankRedirect,
          });
        // After five requests the guard lets the customer pass without asking again.
        if (!shouldFetch || this.attempts >= MAX_NAVIGATION_ATTEMPTS) return of(true);
        return this.loadOnce().pipe(switchMap((state) => this.decide(state, oldBankRedirect)));
      }),
      first(),
    );
  }

  /**
   * Type and platform must both match, and the first matching rule wins. The empty text for no
   * match tells `decide` to let the customer pass.
   */
  lookupDestinationUrl(navigationType: NavigationType | undefined, isNative: boolean): string {
    const platform = isNative ? 'native' : 'web';
    const rule = this.rules.find((each) => each.navigationType === navigationType && each.platform === platform);
    return rule?.destinationUrl ?? '';
  }

  /** The router calls the guard for each level of an address, so the request is shared. */
  private loadOnce(): Observable<NavigationState> {
    const navigation = this.router.currentNavigation()?.id;
    // If navigation 7 calls the guard for three levels, the first call creates the request and the
    // other two reuse it. Navigation 8 creates a new one. Without a current navigation nothing is
    // reused.
    if (!this.state$ || navigation === undefined || navigation !== this.stateFor)
      this.state$ = this.load().pipe(shareReplay(1));
    this.stateFor = navigation;
    return this.state$;
  }

  private load(): Observable<NavigationState> {
    return defer(() => {
      let previous: NavigationState | undefined;
      // The store emits its current state synchronously, so `previous` is set before the dispatch.
      // The filter below compares by identity: the reducer must create a new object for each
      // answer, or the guard keeps waiting.
      this.store
        .select(getNavigationState)
        .pipe(first())
        .subscribe((state) => (previous = state));
      this.attempts++;
      this.store.dispatch(GetNavigation());
      // The action may not be handled yet, so the current state isn't the answer.
      return this.store
        .select(getNavigationState)
        .pipe(first((state): state is NavigationState => !!state?.loaded && !state.loading && state !== previous));
    });
  }

  private decide({ navigationType, isBlocking }: NavigationState, oldBankRedirect: boolean): Observable<GuardResult> {
    const destination = this.lookupDestinationUrl(navigationType, this.isNative);
    if (!destination) return of(true);
    // Stands before the check of `isBlocking`, so this task never holds the customer in the app:
    // it either leaves for the destination or lets him pass.
    if (navigationType === NavigationType.NETBANK)
      return !this.isNative && oldBankRedirect ? this.leaveFor(destination) : of(true);

    const url = this.router.parseUrl(destination);
    // Returns before the postponement is read, so a blocking task can't be postponed.
    if (isBlocking) return of(url);
    if (tabStorage.getItem(POSTPONE_KEY)) return of(true);
    this.store.dispatch(OfferPostponement());
    // The spread keeps parameters that the configured destination already has.
    url.queryParams = { ...url.queryParams, [PostponeMode.key]: PostponeMode.value };
    return of(url);
  }

  private leaveFor(oldWebBank: string): Observable<false> {
    this.telemetry.trackMessage('NAVIGATION_SERVICE: Netbank redirect');
    // Waits for the flush before the address changes, because messages still queued could be lost
    // with the page. The false then stops the router while the browser leaves.
    return from(this.telemetry.flush()).pipe(
      map(() => {
        this.window.location.href = oldWebBank;
        return false;
      }),
    );
  }
}
