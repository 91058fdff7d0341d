import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { TranslateService } from '@ngx-translate/core';
import { Overlays } from '@tx-q7700/kit';
import { catchError, concatMap, exhaustMap, map, of, tap } from 'rxjs';
import { ConsentActions, WealthActions } from '../contract';
import { afterFailure } from './change-failure';
import { WealthBffService } from './wealth-bff.service';
import { WealthMessageUtil } from './wealth-message.util';

const TEXTS = 'wealth.my-finances.settings';
const STOP_BANK = `${TEXTS}.stop-bank-sharing-alert`;
const STOP_CUSTOMER = `${TEXTS}.withdraw-customer-customer-sharing-invitation-alert`;

/** Consents and sharing. A wish that is under way is not sent again. */
@Injectable()
export class ConsentEffects {
  private readonly actions$ = inject(Actions);
  private readonly gateway = inject(WealthBffService);
  private readonly translate = inject(TranslateService);
  private readonly overlays = inject(Overlays);

  readonly rejectBankConsent$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ConsentActions.rejectBankConsent),
      exhaustMap(() =>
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
      exhaustMap(() =>
        this.gateway.withdrawOrUpdateBankConsent().pipe(
          tap(() => this.tellOfEnd(STOP_BANK)),
          map(() => ConsentActions.withdrawBankConsentSuccess()),
          catchError((error: unknown) =>
            afterFailure(error, `${STOP_BANK}.failed-message`, ConsentActions.withdrawBankConsentFailed({})),
          ),
        ),
      ),
    ),
  );

  readonly withdrawCustomerCustomerConsent$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ConsentActions.withdrawCustomerCustomerConsent),
      exhaustMap(({ reload }) =>
        this.gateway.withdrawCustomerCustomerConsent().pipe(
          tap(() => this.tellOfEnd(STOP_CUSTOMER)),
          concatMap(() => [
            ConsentActions.withdrawCustomerCustomerConsentSuccess({ reload }),
            ...(reload ? [WealthActions.bffRequest({})] : []),
          ]),
          catchError((error: unknown) =>
            afterFailure(
              error,
              `${STOP_CUSTOMER}.failed-message`,
              ConsentActions.withdrawCustomerCustomerConsentFailed({}),
            ),
          ),
        ),
      ),
    ),
  );

  readonly rejectSharingInvitation$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ConsentActions.rejectSharingInvitation),
      exhaustMap(() =>
        this.gateway.rejectSharing().pipe(
          map(() => ConsentActions.rejectSharingInvitationSuccess()),
          catchError((error: unknown) =>
            afterFailure(error, `${TEXTS}.reject-failed`, ConsentActions.rejectSharingInvitationFailed()),
          ),
        ),
      ),
    ),
  );

  private tellOfEnd(alert: string): void {
    WealthMessageUtil.showGenericToast(`${alert}.toast-message`, 'success', this.translate, this.overlays);
  }
}
