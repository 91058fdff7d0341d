import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { TranslateService } from '@ngx-translate/core';
import { Overlays } from '@tx-q7700/kit';
import { catchError, map, type MonoTypeOperatorFunction, of, switchMap, tap } from 'rxjs';
import { ConsentActions, WealthActions, WealthStateActions } from '../contract';
import { toOverviewAction } from './overview-answer';
import { WealthBffService } from './wealth-bff.service';
import { WealthMessageUtil } from './wealth-message.util';

const TEXTS = 'wealth.my-finances.settings';

/** Consents and sharing; of two equal wishes the newer one counts. */
@Injectable()
export class ConsentEffects {
  private readonly actions$ = inject(Actions);
  private readonly gateway = inject(WealthBffService);
  private readonly translate = inject(TranslateService);
  private readonly overlays = inject(Overlays);

  readonly rejectBankConsent$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ConsentActions.rejectBankConsent),
      switchMap(() =>
        this.gateway.withdrawOrUpdateBankConsent().pipe(
          map(() => ConsentActions.rejectBankConsentSuccess()),
          catchError(() => of(ConsentActions.rejectBankConsentFailed())),
        ),
      ),
    ),
  );

  readonly withdrawBankConsent$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ConsentActions.withdrawBankConsent),
      switchMap(() =>
        this.gateway.withdrawOrUpdateBankConsent().pipe(
          this.tellOutcome('stop-bank-sharing-alert'),
          map(() => ConsentActions.withdrawBankConsentSuccess()),
          catchError(() => of(ConsentActions.withdrawBankConsentFailed({}))),
        ),
      ),
    ),
  );

  readonly withdrawCustomerCustomerConsent$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ConsentActions.withdrawCustomerCustomerConsent),
      switchMap(({ reload }) =>
        this.gateway.withdrawCustomerCustomerConsent().pipe(
          this.tellOutcome('withdraw-customer-customer-sharing-invitation-alert'),
          switchMap(() =>
            reload === false
              ? of(ConsentActions.withdrawCustomerCustomerConsentSuccess({ reload }))
              : this.gateway.getWealthItemResponse().pipe(toOverviewAction()),
          ),
          catchError(() => of(WealthActions.bffResponseFailed())),
        ),
      ),
    ),
  );

  readonly rejectSharingInvitation$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ConsentActions.rejectSharingInvitation),
      switchMap(() =>
        this.gateway.rejectSharing().pipe(
          map(() => ConsentActions.rejectSharingInvitationSuccess()),
          catchError(() =>
            of(
              ConsentActions.rejectSharingInvitationFailed(),
              WealthStateActions.genericFailedWithToast({ messageKey: `${TEXTS}.reject-failed` }),
            ),
          ),
        ),
      ),
    ),
  );

  private tellOutcome(alert: string): MonoTypeOperatorFunction<unknown> {
    const show = (text: string, messageType: 'success' | 'warning') =>
      WealthMessageUtil.showGenericToast(`${TEXTS}.${alert}.${text}`, messageType, this.translate, this.overlays);
    return tap({
      next: () => show('toast-message', 'success'),
      error: () => show('failed-message', 'warning'),
    });
  }
}
