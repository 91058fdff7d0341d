import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { catchError, defer, exhaustMap, map, of, switchMap, takeUntil } from 'rxjs';
import {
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
  private readonly enrollment = inject(EnrollmentService);
  private readonly toasts = inject(ToastService);
  private readonly webView = inject(WebViewService);
  private readonly closing$ = this.actions$.pipe(ofType(modalIsClosing));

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

  /** Goes on when the modal has closed meanwhile: the customer has logged in at his bank. */
  readonly link$ = createEffect(() =>
    this.actions$.pipe(
      ofType(openWebViewModal),
      exhaustMap(({ enrollmentUrl, redirectUrl, isLoginRenewal }) =>
        defer(() => this.webView.openWebView({ enrollmentUrl, redirectUrl })).pipe(
          switchMap(({ code }) =>
            code
              ? this.enrollment
                  .enrollProvider(code)
                  .pipe(map(() => (isLoginRenewal ? renewLoginSuccess() : submitEnrollmentCodeSuccess())))
              : of(enrollmentEnded()),
          ),
          catchError(() => this.fail()),
        ),
      ),
    ),
  );

  private fail() {
    this.toasts.displayToast({ messageType: 'warning', translationKey: 'external-accounts-enroll.failure' });
    return of(enrollmentEnded());
  }
}
