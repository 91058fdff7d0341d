import { inject, Injectable } from '@angular/core';
import type { ActivatedRouteSnapshot, CanActivate, RouterStateSnapshot } from '@angular/router';
import { Store } from '@ngrx/store';
import { type ModalRef, Overlays } from '@tx-q7700/kit';
import { defer, filter, from, map, type Observable, take, takeUntil } from 'rxjs';
import {
  ClearPermissionRedirectUrl,
  CreditPermissionComponent,
  type CreditState,
  GetCreditPermission,
  getCreditState,
  isGiven,
  PermissionGroup,
  SetCreditPermissionRedirectUrl,
} from '../../consents';
import { Go } from '../../core/contract';

/**
 * Homes and loans want the customer's consent to look into his economy. Without it he is asked for it, and the consent
 * leads him on to where he was going.
 */
@Injectable({ providedIn: 'root' })
export class LivingCreditConsentGuard implements CanActivate {
  private readonly overlays = inject(Overlays);
  private readonly store = inject(Store);
  /** The question that this guard has asked, while it is open. */
  private question?: ModalRef;

  canActivate(_route: ActivatedRouteSnapshot, { url }: RouterStateSnapshot): Observable<boolean> {
    return defer(() => {
      let isAsked = false;
      // What is known may have been answered elsewhere since. Where the load fails, the question can load again.
      const isAnswered = ({ loading }: CreditState): boolean => {
        if (loading) return false;
        if (isAsked) return true;
        isAsked = true;
        this.store.dispatch(GetCreditPermission());
        return false;
      };
      return this.store.select(getCreditState).pipe(
        filter(isAnswered),
        take(1),
        map(({ permission }) => {
          if (!isGiven(permission)) return this.askForConsent(url, !permission);
          void this.question?.close();
          return true;
        }),
      );
    });
  }

  private askForConsent(url: string, isUnknown: boolean): false {
    this.store.dispatch(SetCreditPermissionRedirectUrl(url));
    if (this.question) return false;
    const question = this.overlays.showModal({
      component: CreditPermissionComponent,
      componentProps: { hideIntro: true },
    });
    this.question = question;
    // Where it could not be read it may be given already.
    if (isUnknown) {
      this.store
        .select(getCreditState)
        .pipe(
          filter(({ permission }) => !!permission),
          take(1),
          filter(({ permission }) => isGiven(permission)),
          takeUntil(from(question.closed)),
        )
        .subscribe(() => this.store.dispatch(Go.withUrl(url)));
    }
    void question.closed.then(() => {
      this.question = undefined;
      // Who has declined is not led on by a later consent.
      this.store.dispatch(ClearPermissionRedirectUrl({ permissionGroup: PermissionGroup.KREDIT }));
    });
    return false;
  }
}
