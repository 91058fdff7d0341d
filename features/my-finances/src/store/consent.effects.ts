import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { TranslateService } from '@ngx-translate/core';
import { Overlays } from '@tx-q7700/kit';
import { mergeMap } from 'rxjs';
import { ConsentActions, WealthActions } from '../contract';
import { WealthBffService } from './wealth-bff.service';
import { WealthChanges } from './wealth-changes.service';
import { WealthMessageUtil } from './wealth-message.util';

/** Effects for consents and sharing. */
@Injectable()
export class ConsentEffects {
  private readonly actions$ = inject(Actions);
  private readonly changes = inject(WealthChanges);
  private readonly gateway = inject(WealthBffService);
  private readonly translate = inject(TranslateService);
  private readonly overlays = inject(Overlays);

  readonly rejectBankConsent$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ConsentActions.rejectBankConsent),
      mergeMap(({ type }) =>
        this.changes.make(this.gateway.withdrawOrUpdateBankConsent(), {
          change: type,
          refusedKey: 'wealth.my-finances.change-failed',
          done: () => [ConsentActions.rejectBankConsentSuccess()],
          failed: [ConsentActions.rejectBankConsentFailed()],
        }),
      ),
      mergeMap((actions) => actions),
    ),
  );

  readonly withdrawBankConsent$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ConsentActions.withdrawBankConsent),
      mergeMap(({ type }) =>
        this.changes.make(this.gateway.withdrawOrUpdateBankConsent(), {
          change: type,
          refusedKey: 'wealth.my-finances.settings.stop-bank-sharing-alert.failed-message',
          done: (_, wasShownElsewhere) => {
            if (!wasShownElsewhere)
              this.showSuccess('wealth.my-finances.settings.stop-bank-sharing-alert.toast-message');
            return [ConsentActions.withdrawBankConsentSuccess()];
          },
          failed: [ConsentActions.withdrawBankConsentFailed({})],
        }),
      ),
      mergeMap((actions) => actions),
    ),
  );

  readonly withdrawCustomerCustomerConsent$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ConsentActions.withdrawCustomerCustomerConsent),
      mergeMap(({ type, reload }) =>
        this.changes.make(this.gateway.withdrawCustomerCustomerConsent(), {
          change: type,
          refusedKey: 'wealth.my-finances.settings.withdraw-customer-customer-sharing-invitation-alert.failed-message',
          done: (_, wasShownElsewhere) => {
            if (!wasShownElsewhere)
              this.showSuccess(
                'wealth.my-finances.settings.withdraw-customer-customer-sharing-invitation-alert.toast-message',
              );
            return [
              ConsentActions.withdrawCustomerCustomerConsentSuccess({ reload }),
              ...(reload ? [WealthActions.bffRequest({})] : []),
            ];
          },
          failed: [ConsentActions.withdrawCustomerCustomerConsentFailed({})],
        }),
      ),
      mergeMap((actions) => actions),
    ),
  );

  readonly rejectSharingInvitation$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ConsentActions.rejectSharingInvitation),
      mergeMap(({ type }) =>
        this.changes.make(this.gateway.rejectSharing(), {
          change: type,
          refusedKey: 'wealth.my-finances.settings.reject-failed',
          done: () => [ConsentActions.rejectSharingInvitationSuccess()],
          failed: [ConsentActions.rejectSharingInvitationFailed()],
        }),
      ),
      mergeMap((actions) => actions),
    ),
  );

  private showSuccess(key: string): void {
    WealthMessageUtil.showGenericToast(key, 'success', this.translate, this.overlays);
  }
}
