import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { tap, withLatestFrom } from 'rxjs';
import {
  TradingAccessActions,
  type TradingAccount,
  TradingAccountActions,
  type TradingCustodyAccount,
  TradingModalActions,
  TradingSetupActions,
} from '../contract';
import { InvestmentModalsService } from '../shell';
import { getLimitDateChoices, getTradeTypeEntry } from '../order-flow/order-terms';
import {
  selectAllTradingCustodyAccounts,
  selectSelectedCustodyAccount,
  selectSelectedSecurity,
  selectSelectedTradingAccount,
  selectTradingAccountsOfCustodyAccount,
  selectTradingSetupState,
} from './order.selectors';

/** Opens the order screen and the drawers in which the customer changes the order. */
@Injectable()
export class TradingModalEffects {
  private readonly actions$ = inject(Actions);
  private readonly modals = inject(InvestmentModalsService);
  private readonly store = inject(Store);

  readonly openModal$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(TradingSetupActions.retrieveTradingSetupResponse),
        tap(() => this.modals.showModal('TRADING')),
      ),
    { dispatch: false },
  );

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
          this.modals.showModal<TradingCustodyAccount>('TRADING_CUSTODY_ACCOUNT_PICKER', {
            modalConfig: { componentProps: { custodyAccounts, selectedCustodyAccount, security } },
            onCloseCallback: (custodyAccount) => {
              if (custodyAccount)
                this.store.dispatch(TradingAccessActions.switchCustodyAccountOrCheckTradingAccess({ custodyAccount }));
            },
          }),
        ),
      ),
    { dispatch: false },
  );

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
          this.modals.showModal<TradingAccount>('TRADING_ACCOUNT_PICKER', {
            modalConfig: { componentProps: { accounts, selectedAccount, security } },
            onCloseCallback: (tradingAccount) => {
              if (tradingAccount) this.store.dispatch(TradingAccountActions.setSelectedAccount({ tradingAccount }));
            },
          }),
        ),
      ),
    { dispatch: false },
  );

  readonly openDateDrawer$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(TradingModalActions.openTradingDateDrawer),
        withLatestFrom(this.store.select(selectTradingSetupState)),
        tap(([, { data, tradeType, limitDate, flowType }]) => {
          const entry = getTradeTypeEntry(data?.tradeTypes, tradeType);
          if (!entry) return;
          const selectedDate = limitDate ?? undefined;
          this.modals.showModal<Date>('TRADING_LIMIT_DATE_PICKER', {
            modalConfig: {
              componentProps: { ...getLimitDateChoices(entry), selectedDate, tradeFlowType: flowType },
            },
            onCloseCallback: (date) => {
              if (date) this.store.dispatch(TradingSetupActions.setSelectedTradeDate({ date }));
            },
          });
        }),
      ),
    { dispatch: false },
  );
}
