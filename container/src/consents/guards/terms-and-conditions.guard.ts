import { inject, Injectable } from '@angular/core';
import { type CanActivateChild, Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { Overlays } from '@tx-q7700/kit';
import { first, type Observable, of, switchMap } from 'rxjs';
import { Go } from '../../core/contract';
import { PermissionGroup } from '../contract';
import { PermissionGuard } from './permission.guard';

const TITLE = 'enrollment.permissions.error.title';
const RETRY = 'enrollment.permissions.error.button';
const CANCEL = 'permission.cancel-btn';

/** Nobody uses the app before he has accepted its terms. */
@Injectable({ providedIn: 'root' })
export class TermsAndConditionsGuard implements CanActivateChild {
  private readonly overlays = inject(Overlays);
  private readonly permissions = inject(PermissionGuard);
  private readonly router = inject(Router);
  private readonly store = inject(Store);
  private readonly translate = inject(TranslateService);

  canActivateChild(): Observable<boolean> {
    return this.permissions.getTermsAndConditionsValidity().pipe(
      first(),
      switchMap((isValid) => (isValid ? of(true) : this.decide())),
    );
  }

  private decide(): Observable<boolean> {
    return this.permissions.getLoadedPermission(PermissionGroup.TERMS_AND_CONDITIONS).pipe(
      switchMap(({ isValid, error }) => {
        if (isValid) return of(true);
        if (error) return this.offerRetry();
        this.store.dispatch(Go.withUrl('/login/terms-and-conditions', { replaceUrl: true }));
        return of(false);
      }),
    );
  }

  /** Without an answer nobody knows whether the customer must accept, and the app has no page to show yet. */
  private offerRetry(): Observable<boolean> {
    // At the app's start the texts may still be on their way.
    return this.translate.get([TITLE, RETRY, CANCEL]).pipe(
      switchMap((texts: Record<string, string>) =>
        this.overlays.showAlert({
          title: texts[TITLE],
          okBtn: texts[RETRY],
          cancelBtn: this.router.navigated ? texts[CANCEL] : undefined,
        }),
      ),
      switchMap((isRetry) => (isRetry ? this.decide() : of(false))),
    );
  }
}
