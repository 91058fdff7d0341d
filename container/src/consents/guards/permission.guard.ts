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

/** Per tab: the customer has accepted the terms. */
export const TERMS_AND_CONDITIONS_KEY = 'dk.tmq.terms-and-condition';
/** Per tab: the customer has chosen his cookies. On the device: the gateway knows his choice, until the day given. */
export const COOKIE_CONSENT_KEY = 'dk.tmq.cookie-consent';
/** Per tab: the customer was asked for his cookies, but the bank could not show or save his choice. */
export const COOKIE_QUESTION_KEY = 'dk.tmq.cookie-question';
const COOKIE_CONSENT_DAYS = 30;

const TITLE = 'enrollment.permissions.error.title';
const RETRY = 'enrollment.permissions.error.button';
const CANCEL = 'permission.cancel-btn';

/** What a guarded route's `data` tells. */
interface PermissionRouteData {
  permissionGroup: PermissionGroupId;
  /** Where the consent is given: a page, or a modal, "/(modal:path)". */
  consentUrl: string;
  replaceUrlOnApprovalRedirect?: boolean;
}

/** Opens a route only to customers who have given the consent that its data names, and leads the others to it. */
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

  /** One answer, as the bank gives it now: he may have consented on his phone. A failed read is no “no”, but an error. */
  getPermissionValidity(group: PermissionGroupId): Observable<boolean> {
    return this.loadPermission(group).pipe(
      map(({ isValid, error }) => {
        if (error && !isValid) throw error;
        return isValid === true;
      }),
    );
  }

  /** The same, but a customer whose read has failed may try again. Null when he gives up. */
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
      switchMap((former) => {
        if (!former.loading) this.store.dispatch(GetPermission({ permissionGroup: group }));
        // Within another dispatch this one waits its turn, and the store still holds the former entry.
        return entry$.pipe(first((entry) => entry !== former && entry.isValid !== null && !entry.loading));
      }),
      // Lets a load that was dispatched just now begin first, so that none is asked for twice.
      subscribeOn(queueScheduler),
    );
  }

  private offerRetry(): Observable<boolean> {
    // At the app's start the texts may still be on their way.
    return this.translate.get([TITLE, RETRY, CANCEL]).pipe(
      switchMap((texts: Record<string, string>) =>
        this.overlays.showAlert({
          title: texts[TITLE],
          okBtn: texts[RETRY],
          // Where no page of the app stands yet, as at the end of a login, there is no way back.
          cancelBtn: this.router.url.startsWith('/tmq') ? texts[CANCEL] : undefined,
        }),
      ),
    );
  }

  /** Whether the choice of cookies is in order, after every change. */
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

  /** Whether the terms are accepted, after every change; false also while they are loaded. */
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

  /** Says what is known already, and loads nothing. */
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
