/*
 * Lets child routes open or leads the customer to the cookie page. The device's and the tab's
 * storage are checked first, which needs no request. Otherwise `decide` runs only if the feature
 * is on and the terms are accepted, and it combines the validity from `PermissionGuard` with the
 * loading state in the store.
 */
import { inject, Injectable } from '@angular/core';
import { type CanActivateChild, type GuardResult, Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { deviceStorage, FeatureTogglingService, tabStorage } from '@tx-q7700/corvelle-sdk';
import { combineLatest, filter, first, map, type Observable, of, switchMap } from 'rxjs';
import { getPermissionState, PermissionGroup } from '../contract';
import { COOKIE_CONSENT_KEY, COOKIE_QUESTION_KEY, PermissionGuard } from './permission.guard';

/** Asks customers for their choice of cookies before they can use the app. */
@Injectable({ providedIn: 'root' })
export class CookieConsentGuard implements CanActivateChild {
  private readonly permissions = inject(PermissionGuard);
  private readonly router = inject(Router);
  private readonly store = inject(Store);
  private readonly toggles = inject(FeatureTogglingService);

  canActivateChild(): Observable<GuardResult> {
    if (isRemembered() || tabStorage.getItem(COOKIE_QUESTION_KEY) !== null) return of(true);
    return combineLatest([
      this.toggles.isFeatureEnabled('cookie-consent-v3'),
      this.permissions.isTermsAndConditionsValid(),
    ]).pipe(
      switchMap(([isAsked, areTermsAccepted]) => (isAsked && areTermsAccepted ? this.decide() : of(true))),
      first(),
    );
  }

  /**
   * Subscribing to the validity also starts the load if nothing is known yet. No decision is made
   * until `loading` is false, and a known yes wins over an error.
   */
  private decide(): Observable<GuardResult> {
    return combineLatest([
      this.permissions.getCookieConsentValidity(),
      this.store.select(getPermissionState(PermissionGroup.COOKIE_CONSENT)),
    ]).pipe(
      filter(([, { loading }]) => loading === false),
      map(([isValid, { error }]) => {
        if (isValid) return true;
        if (!error) return this.router.parseUrl('/login/cookie');
        // If the consent can't be loaded, the customer can use the app without choosing his cookies.
        tabStorage.setItem(COOKIE_QUESTION_KEY, 'true');
        return true;
      }),
    );
  }
}

function isRemembered(): boolean {
  try {
    const { expiry } = JSON.parse(deviceStorage.getItem(COOKIE_CONSENT_KEY) ?? '{}') as { expiry?: string };
    // A missing or unreadable `expiry` gives NaN, which is never later than now, so the customer
    // isn't remembered.
    return new Date(expiry ?? '').getTime() > Date.now();
  } catch {
    return false;
  }
}
