/*
 * Starts the renewal of a login at a bank that is already linked. It fetches a login address for
 * the provider, then passes it on as openWebViewModal, after which EnrollmentEffects opens the
 * login and sends the code. Success and failure of the address request are separate actions, each
 * with an effect that reacts to it.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { catchError, map, of, switchMap, takeUntil, tap } from 'rxjs';
import {
  initializeLoginRenewal,
  initializeLoginRenewalFailure,
  initializeLoginRenewalSuccess,
  modalIsClosing,
  openWebViewModal,
} from '../store/actions';
import { ToastService } from '../toast.service';
import { RenewLoginService } from './renew-login.service';
import { WebViewService } from './web-view.service';

@Injectable()
export class RenewLoginEffects {
  private readonly actions$ = inject(Actions);
  private readonly renewals = inject(RenewLoginService);
  private readonly toasts = inject(ToastService);
  private readonly webView = inject(WebViewService);

  /**
   * A second renewal replaces a pending one, and closing the modal drops it with neither success
   * nor failure. The error is caught inside switchMap, so the effect can still serve the next
   * renewal.
   */
  readonly createAddress$ = createEffect(() =>
    this.actions$.pipe(
      ofType(initializeLoginRenewal),
      switchMap(({ providerId }) =>
        this.renewals
          .createRenewLoginUrl({
            externalAccountProviderId: providerId,
            redirectUrl: this.webView.getClientRedirectUrl(),
          })
          .pipe(
            map(({ enrollmentUrl, redirectUrl }) => initializeLoginRenewalSuccess({ enrollmentUrl, redirectUrl })),
            catchError(() => of(initializeLoginRenewalFailure())),
            takeUntil(this.actions$.pipe(ofType(modalIsClosing))),
          ),
      ),
    ),
  );

  /**
   * The flag isLoginRenewal must be true here, or EnrollmentEffects would finish with the texts
   * and the success action of a new link.
   */
  readonly openWebView$ = createEffect(() =>
    this.actions$.pipe(
      ofType(initializeLoginRenewalSuccess),
      map(({ enrollmentUrl, redirectUrl }) => openWebViewModal({ enrollmentUrl, redirectUrl, isLoginRenewal: true })),
    ),
  );

  /**
   * With dispatch off, the failure action that passes through isn't sent to the store again;
   * otherwise this effect would trigger itself without end.
   */
  readonly tellOfFailure$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(initializeLoginRenewalFailure),
        tap(() =>
          this.toasts.displayToast({
            messageType: 'warning',
            translationKey: 'external-accounts-enroll.renew-login-failure',
          }),
        ),
      ),
    { dispatch: false },
  );
}
