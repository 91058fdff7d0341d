/*
 * Turns actions of the order into screens: one effect shows the trading modal, and the other three
 * open a drawer each, filled with what the store holds at that moment. What the customer picks
 * comes back through a callback, which dispatches it to the store. The effects themselves emit no
 * actions, hence `dispatch: false` on all of them.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { tap, withLatestFrom } from 'rxjs';
import { TradingAccessActions, TradingAccountActions, TradingModalActions, TradingSetupActions } from '../contract';
import { InvestmentModalsService } from '../shell';
import { OrderDrawers } from '../order-flow/order-drawers';
import { getTradeTypeEntry } from '../order-flow/order-terms';
import {
  selectAllTradingCustodyAccounts,
  selectSelectedCustodyAccount,
  selectSelectedSecurity,
  selectSelectedTradingAccount,
  selectTradingAccountsOfCustodyAccount,
  selectTradingSetupState,
} from './order.selectors';

/** Opens the order screen, and the drawers in which the customer changes the order. */
@Injectable()
export class TradingModalEffects {
  private readonly actions$ = inject(Actions);
  private readonly drawers = inject(OrderDrawers);
  private readonly modals = inject(InvestmentModalsService);
  private readonly store = inject(Store);

  /**
   * Waits for the loaded setup and not for the request to open, so the modal doesn't appear before
   * its options are there. A reload answers with `reloadResponse` instead and so doesn't show the
   * modal a second time.
   */
  readonly openModal$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(TradingSetupActions.retrieveTradingSetupResponse),
        tap(() => this.modals.showModal('TRADING')),
      ),
    { dispatch: false },
  );

  /**
   * The store is read once, when the action arrives. The callback may be called without an
   * account, and `&&` then skips the dispatch, so the order keeps its present custody account.
   */
  readonly openCustodyAccountDrawer$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(TradingModalActions.openTradingCustodyAccountDrawer),
        withLatestFrom(
          this.store.select(selectAllTradingCustodyAccounts),
          this.store.select(selectSelectedCustodyAccount),
          this.store.select(selectSelectedSecurity),
        ),
        tap(([, custodyAccounts, selectedCustodyAccount, security]) =>
          this.drawers.openCustodyAccountPickerDrawer(
            custodyAccounts,
            selectedCustodyAccount,
            security,
            (custodyAccount) =>
              custodyAccount &&
              this.store.dispatch(TradingAccessActions.switchCustodyAccountOrCheckTradingAccess({ custodyAccount })),
          ),
        ),
      ),
    { dispatch: false },
  );

  /**
   * Built like the custody account drawer, but a choice is set directly with `setSelectedAccount`,
   * without the switch or access check that a new custody account goes through.
   */
  readonly openAccountDrawer$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(TradingModalActions.openTradingAccountDrawer),
        withLatestFrom(
          this.store.select(selectTradingAccountsOfCustodyAccount),
          this.store.select(selectSelectedTradingAccount),
          this.store.select(selectSelectedSecurity),
        ),
        tap(([, accounts, selectedAccount, security]) =>
          this.drawers.openAccountPickerDrawer(
            accounts,
            selectedAccount,
            security,
            (tradingAccount) =>
              tradingAccount && this.store.dispatch(TradingAccountActions.setSelectedAccount({ tradingAccount })),
          ),
        ),
      ),
    { dispatch: false },
  );

  /**
   * Unlike in the two account drawers, the callback dispatches whatever it receives, so an empty
   * date gets to the store too. `data` can be missing, so `getTradeTypeEntry` has to cope with
   * undefined trade types.
   */
  readonly openDateDrawer$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(TradingModalActions.openTradingDateDrawer),
        withLatestFrom(this.store.select(selectTradingSetupState)),
        tap(([, { data, tradeType, limitDate, flowType }]) =>
          this.drawers.openLastDayDrawer(getTradeTypeEntry(data?.tradeTypes, tradeType), limitDate, flowType, (date) =>
            this.store.dispatch(TradingSetupActions.setSelectedTradeDate({ date })),
          ),
        ),
      ),
    { dispatch: false },
  );
}
