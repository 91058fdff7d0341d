import { inject, Injectable } from '@angular/core';
import {
  type ActivatedRouteSnapshot,
  type CanActivate,
  type GuardResult,
  Router,
  type RouterStateSnapshot,
} from '@angular/router';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { deviceStorage, tabStorage } from '@tx-q7700/corvelle-sdk';
import { Overlays } from '@tx-q7700/kit';
import { catchError, filter, first, map, type Observable, of, queueScheduler, subscribeOn, switchMap, tap } from 'rxjs';
import {
  GetPermission,
  getPermissionState,
  isPermissionValid,
  type PermissionEntry,
  PermissionGroup,
  type PermissionGroupId,
  SetPermissionRedirectUrl,
  SetPermissionValidity,
} from '../contract';

/** In the tab's storage: the customer has accepted the terms. */
export const TERMS_AND_CONDITIONS_KEY = 'dk.tmq.terms-and-condition';
/**
 * In the tab's storage: the customer has chosen his cookies. In the device's storage: the gateway has his choice, until
 * the date given.
 */
export const COOKIE_CONSENT_KEY = 'dk.tmq.cookie-consent';
/**
 * In the tab's storage: the bank could not load or save the customer's choice of cookies. He is asked again after the
 * next login.
 */
export const COOKIE_QUESTION_KEY = 'dk.tmq.cookie-question';
const COOKIE_CONSENT_DAYS = 30;

const TITLE = 'enrollment.permissions.error.title';
const RETRY = 'enrollment.permissions.error.button';
const CANCEL = 'permission.cancel-btn';

/** The `data` of a route with this guard. */
interface PermissionRouteData {
  permissionGroup: PermissionGroupId;
  /** The address at which the customer can consent: a page, or a modal, "/(modal:path)". */
  consentUrl: string;
  replaceUrlOnApprovalRedirect?: boolean;
}

/**
 * Opens a route only if the customer has given the consent that is named in its data. Otherwise sends him to that
 * consent.
 */
@Injectable({ providedIn: 'root' })
export class PermissionGuard implements CanActivate {
  private readonly overlays = inject(Overlays);
  private readonly router = inject(Router);
  private readonly store = inject(Store);
  private readonly translate = inject(TranslateService);

  canActivate(route: ActivatedRouteSnapshot, { url }: RouterStateSnapshot): Observable<GuardResult> {
    const { permissionGroup, consentUrl, replaceUrlOnApprovalRedirect = false } = route.data as PermissionRouteData;
    return this.askForValidity(permissionGroup).pipe(
      map((isValid) => {
        if (isValid !== false) return isValid === true;
        const isModal = this.isModalPath(consentUrl);
        this.store.dispatch(
          SetPermissionRedirectUrl({
            permissionGroup,
            redirectUrl: url,
            replaceUrl: replaceUrlOnApprovalRedirect,
            backNavigate: !isModal,
          }),
        );
        if (!isModal) return this.router.parseUrl(consentUrl);
        void this.overlays.navigateToModal(consentUrl);
        return false;
      }),
    );
  }

  isModalPath(url: string): boolean {
    return url.toLowerCase().includes('modal:');
  }

  /**
   * Asks the bank and emits once, because the customer may have consented on another device. If the request fails,
   * throws an error instead of answering no.
   */
  getPermissionValidity(group: PermissionGroupId): Observable<boolean> {
    return this.loadPermission(group).pipe(
      map(({ isValid, error }) => {
        if (error && !isValid) throw error;
        return isValid === true;
      }),
    );
  }

  /** Like `getPermissionValidity`, but offers the customer a retry after an error. Emits null if he cancels. */
  askForValidity(group: PermissionGroupId): Observable<boolean | null> {
    return this.getPermissionValidity(group).pipe(
      catchError(() =>
        this.offerRetry().pipe(switchMap((isRetry) => (isRetry ? this.askForValidity(group) : of(null)))),
      ),
    );
  }

  private loadPermission(group: PermissionGroupId): Observable<PermissionEntry> {
    const entry$ = this.store.select(getPermissionState(group));
    return entry$.pipe(
      first(),
      switchMap((previous) => {
        if (!previous.loading) this.store.dispatch(GetPermission({ permissionGroup: group }));
        // During another dispatch this action is delayed, and the store still has the previous entry. So wait for a new
        // one.
        return entry$.pipe(first((entry) => entry !== previous && entry.isValid !== null && !entry.loading));
      }),
      // Lets a load that was just dispatched start first, so that the request isn't sent twice.
      subscribeOn(queueScheduler),
    );
  }

  private offerRetry(): Observable<boolean> {
    // When the app starts, the texts may still be loading.
    return this.translate.get([TITLE, RETRY, CANCEL]).pipe(
      switchMap((texts: Record<string, string>) =>
        this.overlays.showAlert({
          title: texts[TITLE],
          okBtn: texts[RETRY],
          // At the end of a login there is no page to go back to, so the customer can't cancel.
          cancelBtn: this.router.url.startsWith('/tmq') ? texts[CANCEL] : undefined,
        }),
      ),
    );
  }

  /** Emits whether the choice of cookies is valid, after every change. */
  getCookieConsentValidity(): Observable<boolean> {
    const permissionGroup = PermissionGroup.COOKIE_CONSENT;
    return this.store.select(isPermissionValid(permissionGroup)).pipe(
      tap((isValid) => isValid === null && this.store.dispatch(GetPermission({ permissionGroup }))),
      filter((isValid) => isValid !== null),
      map((isValid) => {
        if (isValid) {
          rememberCookieConsent();
          return true;
        }
        if (tabStorage.getItem(COOKIE_CONSENT_KEY) !== null) {
          this.store.dispatch(SetPermissionValidity({ permissionGroup, isValid: true }));
          return true;
        }
        this.store.dispatch(GetPermission({ permissionGroup }));
        return false;
      }),
    );
  }

  /** Emits whether the terms have been accepted, after every change. Emits false while that is being loaded. */
  getTermsAndConditionsValidity(): Observable<boolean> {
    const permissionGroup = PermissionGroup.TERMS_AND_CONDITIONS;
    return this.store.select(isPermissionValid(permissionGroup)).pipe(
      map((isValid) => {
        if (isValid !== null) return isValid;
        const isAccepted = hasAcceptedInTab();
        this.store.dispatch(
          isAccepted ? SetPermissionValidity({ permissionGroup, isValid: true }) : GetPermission({ permissionGroup }),
        );
        return isAccepted;
      }),
    );
  }

  /** Emits the known state, without a request. */
  isTermsAndConditionsValid(): Observable<boolean> {
    return this.store
      .select(isPermissionValid(PermissionGroup.TERMS_AND_CONDITIONS))
      .pipe(map((isValid) => isValid ?? hasAcceptedInTab()));
  }
}

const hasAcceptedInTab = () => tabStorage.getItem(TERMS_AND_CONDITIONS_KEY) !== null;

function rememberCookieConsent(): void {
  const expiry = new Date();
  expiry.setDate(expiry.getDate() + COOKIE_CONSENT_DAYS);
  deviceStorage.setItem(COOKIE_CONSENT_KEY, JSON.stringify({ value: true, expiry: expiry.toISOString() }));
}
