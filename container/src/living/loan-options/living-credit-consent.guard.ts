import { inject, Injectable } from '@angular/core';
import type { ActivatedRouteSnapshot, CanActivate, RouterStateSnapshot } from '@angular/router';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { type ModalRef, Overlays } from '@tx-q7700/kit';
import { defer, filter, type Observable, of, switchMap, take } from 'rxjs';
import {
  ClearPermissionRedirectUrl,
  CreditPermissionComponent,
  type CreditState,
  GetCreditPermission,
  getCreditState,
  PermissionGroup,
  SetCreditPermissionRedirectUrl,
} from '../../consents';

const UNKNOWN = 'livingSite_creditConsentUnknown_title';
const RETRY = 'livingSite_creditConsentUnknown_retry';
const CANCEL = 'livingSite_creditConsentUnknown_cancel';

/**
 * Homes and loans want the customer's consent to look into his economy. Without it he is asked for it, and the consent
 * leads him on to where he was going.
 */
@Injectable({ providedIn: 'root' })
export class LivingCreditConsentGuard implements CanActivate {
  private readonly overlays = inject(Overlays);
  private readonly store = inject(Store);
  private readonly translate = inject(TranslateService);
  /** The question that this guard has asked, while it is open. */
  private question?: ModalRef;

  canActivate(route: ActivatedRouteSnapshot, state: RouterStateSnapshot): Observable<boolean> {
    return this.load().pipe(
      switchMap(({ permission, isGiven }) => {
        if (!permission)
          return this.offerRetry().pipe(switchMap((isRetry) => (isRetry ? this.canActivate(route, state) : of(false))));
        if (!isGiven) return of(this.askForConsent(state.url));
        void this.question?.close();
        return of(true);
      }),
    );
  }

  /** Also what is known is loaded: it may have been answered elsewhere since. */
  private load(): Observable<CreditState> {
    return defer(() => {
      let isAsked = false;
      const isAnswered = ({ loading }: CreditState): boolean => {
        if (loading) return false;
        if (isAsked) return true;
        isAsked = true;
        this.store.dispatch(GetCreditPermission());
        return false;
      };
      return this.store.select(getCreditState).pipe(filter(isAnswered), take(1));
    });
  }

  private offerRetry(): Observable<boolean> {
    // At the app's start the texts may still be on their way.
    return this.translate.get([UNKNOWN, RETRY, CANCEL]).pipe(
      take(1),
      switchMap((texts: Record<string, string>) =>
        this.overlays.showAlert({ title: texts[UNKNOWN], okBtn: texts[RETRY], cancelBtn: texts[CANCEL] }),
      ),
    );
  }

  private askForConsent(url: string): false {
    this.store.dispatch(SetCreditPermissionRedirectUrl(url));
    if (this.question) return false;
    const question = this.overlays.showModal({
      component: CreditPermissionComponent,
      componentProps: { hideIntro: true },
    });
    this.question = question;
    void question.closed.then(() => {
      this.question = undefined;
      // Who has declined is not led on by a later consent.
      this.store.dispatch(ClearPermissionRedirectUrl({ permissionGroup: PermissionGroup.KREDIT }));
    });
    return false;
  }
}
