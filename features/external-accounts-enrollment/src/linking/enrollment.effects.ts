/*
 * Takes the customer from a request to add a bank, through a login in the web view, to the link
 * with that bank. The first effect fetches the login address and dispatches openWebViewModal;
 * RenewLoginEffects dispatches the same action, so new logins and renewals share the second
 * effect. The flag isLoginRenewal travels with the action and picks the texts and the success
 * action. A cancelled login ends the flow silently, while a failed address request or web view
 * also shows a warning.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import type { Action } from '@ngrx/store';
import { catchError, defer, from, map, mergeAll, type Observable, of, switchMap, takeUntil } from 'rxjs';
import { BankChangesService } from '../bank-changes.service';
import {
  accountsMayHaveChanged,
  enrollmentEnded,
  initializeEnrollmentOfProvider,
  modalIsClosing,
  openWebViewModal,
  renewLoginSuccess,
  submitEnrollmentCodeSuccess,
} from '../store/actions';
import { ToastService } from '../toast.service';
import { EnrollmentService } from './enrollment.service';
import { WebViewService } from './web-view.service';

@Injectable()
export class EnrollmentEffects {
  private readonly actions$ = inject(Actions);
  private readonly changes = inject(BankChangesService);
  private readonly enrollment = inject(EnrollmentService);
  private readonly toasts = inject(ToastService);
  private readonly webView = inject(WebViewService);
  private readonly closing$ = this.actions$.pipe(ofType(modalIsClosing));

  /**
   * Closing the modal drops a pending request without a further action, so a late answer can't
   * open a login. Both catchError and takeUntil sit on the inner request; on the outer stream they
   * would end the effect after the first failure or closing.
   */
  readonly createAddress$ = createEffect(() =>
    this.actions$.pipe(
      ofType(initializeEnrollmentOfProvider),
      switchMap(() =>
        this.enrollment.createEnrollmentUrl({ redirectUrl: this.webView.getClientRedirectUrl() }).pipe(
          map(({ enrollmentUrl, redirectUrl }) =>
            openWebViewModal({ enrollmentUrl, redirectUrl, isLoginRenewal: false }),
          ),
          catchError(() => this.fail()),
          takeUntil(this.closing$),
        ),
      ),
    ),
  );

  /**
   * Opens the login at the other bank, and sends the code that it returns. A new login replaces one that is still open.
   * The code is sent even if the modal has been closed, because the customer has already logged in.
   */
  readonly link$ = createEffect(() =>
    this.actions$.pipe(
      ofType(openWebViewModal),
      switchMap(({ enrollmentUrl, redirectUrl, isLoginRenewal }) =>
        defer(() => this.webView.openWebView({ enrollmentUrl, redirectUrl })).pipe(
          map(({ code }) => (code ? from(this.link(code, isLoginRenewal)).pipe(mergeAll()) : of(enrollmentEnded()))),
          catchError(() => of(this.fail(isLoginRenewal))),
        ),
      ),
      mergeAll(),
    ),
  );

  /**
   * Resolves to an array because one outcome needs two actions. The inner mergeAll in link$
   * flattens it, and the outer one stands after switchMap, so a newer login doesn't cancel a code
   * that is being sent.
   */
  private async link(code: string, isLoginRenewal: boolean): Promise<Action[]> {
    const name = isLoginRenewal ? 'external-accounts-enroll.renew-login-order' : 'external-accounts-enroll.order';
    const { outcome, wasShownElsewhere } = await this.changes.make(
      { name, failure: failureOf(isLoginRenewal), about: 'login at another bank', change: code },
      this.enrollment.enrollProvider(code),
    );
    // Without 'done' the link isn't confirmed, so the flow ends and the accounts are reported as
    // possibly changed.
    if (outcome !== 'done') return [enrollmentEnded(), accountsMayHaveChanged()];
    const translationKey = isLoginRenewal
      ? 'external-accounts-enroll.renew-login-success'
      : 'external-accounts-enroll.success';
    // Skipped if the result was already shown elsewhere, or the customer would be told twice.
    if (!wasShownElsewhere) this.toasts.displayToast({ messageType: 'success', translationKey });
    return [isLoginRenewal ? renewLoginSuccess() : submitEnrollmentCodeSuccess()];
  }

  /**
   * Shows the toast at the moment of the call, not on subscription, so call it only once something
   * has failed.
   */
  private fail(isLoginRenewal = false): Observable<Action> {
    this.toasts.displayToast({ messageType: 'warning', translationKey: failureOf(isLoginRenewal) });
    return of(enrollmentEnded());
  }
}

const failureOf = (isLoginRenewal: boolean) =>
  isLoginRenewal ? 'external-accounts-enroll.renew-login-failure' : 'external-accounts-enroll.failure';
