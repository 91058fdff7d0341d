/*
 * Turns the wish to switch the custody account of an order into either a direct switch or an
 * access check. A sale switches at once, while other flows dispatch a check action that the second
 * effect picks up. That effect asks the access service and answers with the switch or with a
 * failure action. The failure action may in turn lead to an error toast.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { catchError, EMPTY, filter, map, of, switchMap, takeUntil, tap, withLatestFrom } from 'rxjs';
import { TradingAccessActions, TradingCustodyAccountActions, TradingModalActions } from '../contract';
import { ToastHelperService } from '../shell';
import { selectSelectedSecurity, selectTradeFlowType } from '../order-store';
import { TradingAccessService } from './trading-access.service';

/**
 * Changes the custody account of an order. For a purchase, it first checks whether the customer may trade the security
 * there.
 */
@Injectable()
export class TradingAccessEffects {
  private readonly access = inject(TradingAccessService);
  private readonly actions$ = inject(Actions);
  private readonly store = inject(Store);
  private readonly toasts = inject(ToastHelperService);

  /**
   * Security and flow type are read from the store when the action arrives. Later store changes do
   * not trigger this effect by themselves.
   */
  readonly switchOrCheck$ = createEffect(() =>
    this.actions$.pipe(
      ofType(TradingAccessActions.switchCustodyAccountOrCheckTradingAccess),
      withLatestFrom(this.store.select(selectSelectedSecurity), this.store.select(selectTradeFlowType)),
      switchMap(([{ custodyAccount }, security, flowType]) => {
        // `EMPTY` ends just the inner stream. The effect stays subscribed and handles the next
        // action.
        if (!security) return EMPTY;
        // Anything other than 'SELL', an unset flow type included, goes through the access check.
        return of(
          flowType === 'SELL'
            ? TradingCustodyAccountActions.setSelectedCustodyAccount({ tradingCustodyAccount: custodyAccount })
            : TradingAccessActions.checkTradingAccessWithQuiz({ custodyAccount, securityId: security.id }),
        );
      }),
    ),
  );

  /**
   * A newer check replaces one still running, so an old answer cannot set the wrong account.
   * `catchError` must stay inside the inner pipe: there an error becomes a failure action, whereas
   * outside it would end the stream of actions. If the service completes without a value, for
   * example after a declined quiz, no action follows and the account stays as it was.
   */
  readonly checkAccess$ = createEffect(() =>
    this.actions$.pipe(
      ofType(TradingAccessActions.checkTradingAccessWithQuiz),
      switchMap(({ custodyAccount, securityId }) =>
        this.access.checkForTradingAccess(custodyAccount.accountIdentifier.publicId, securityId).pipe(
          map((hasAccess) =>
            hasAccess
              ? TradingCustodyAccountActions.setSelectedCustodyAccount({ tradingCustodyAccount: custodyAccount })
              : TradingAccessActions.switchCustodyAccountFailed(),
          ),
          catchError(() => of(TradingAccessActions.switchCustodyAccountFailed({ showErrorToast: true }))),
          // Drops answers that arrive after the modal has closed: they would change the next order.
          takeUntil(this.actions$.pipe(ofType(TradingModalActions.closedTradingModal))),
        ),
      ),
    ),
  );

  /**
   * A plain refusal carries no `showErrorToast`, so the customer sees a toast for technical errors
   * but not for a missing right. Without `dispatch: false` the same failure action would be
   * dispatched again and the effect would loop.
   */
  readonly showError$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(TradingAccessActions.switchCustodyAccountFailed),
        filter(({ showErrorToast }) => showErrorToast),
        tap(() => this.toasts.showToast()),
      ),
    { dispatch: false },
  );

  /**
   * `tap` passes the action through, so `dispatch: false` is needed here as well to keep it from
   * triggering itself.
   */
  readonly openHotline$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(TradingAccessActions.openInvestmentHotline),
        tap(() => this.access.openInvestmentHotline()),
      ),
    { dispatch: false },
  );
}
