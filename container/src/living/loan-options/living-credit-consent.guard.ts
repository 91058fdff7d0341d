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
 * Opens the pages about homes and loans only if the customer has consented to a credit assessment. Otherwise it asks
 * for the consent, which then opens the page.
 */
@Injectable({ providedIn: 'root' })
export class LivingCreditConsentGuard implements CanActivate {
  private readonly overlays = inject(Overlays);
  private readonly store = inject(Store);
  private readonly translate = inject(TranslateService);
  /** The modal that asks for the consent, while it is open. */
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

  /** Asks the bank even if the store has an answer, because the customer may have changed it elsewhere. */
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
    // When the app starts, the texts may still be loading.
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
      // After the customer has declined, a later consent must not open this page.
      this.store.dispatch(ClearPermissionRedirectUrl({ permissionGroup: PermissionGroup.KREDIT }));
    });
    return false;
  }
}
