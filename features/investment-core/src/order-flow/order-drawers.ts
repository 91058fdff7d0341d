/*
 * Opens the pickers for an order's account, custody account and last day, and the details of its
 * costs. Each method turns its arguments into props for a modal key and passes them to
 * `showModal`. The service keeps no choice itself: the pickers give the result to the caller's
 * callback, and the caller updates the order.
 */
import { inject, Injectable } from '@angular/core';
import type {
  LimitTradeEntry,
  TradeCosts,
  TradedSecurity,
  TradeFlowType,
  TradingAccount,
  TradingCustodyAccount,
} from '../contract';
import { InvestmentModalsService } from '../shell';
import { getLimitDateChoices } from './order-terms';

/** Opens the drawers in which the customer changes an order or reads its costs. */
@Injectable({ providedIn: 'root' })
export class OrderDrawers {
  protected readonly modals = inject(InvestmentModalsService);

  openCustodyAccountPickerDrawer(
    custodyAccounts: readonly TradingCustodyAccount[],
    selectedCustodyAccount: TradingCustodyAccount | null | undefined,
    security: TradedSecurity | null | undefined,
    onClose: (custodyAccount?: TradingCustodyAccount) => void,
  ): void {
    // `onClose` is passed on as it is. Its parameter is optional, so the caller has to handle
    // closing without a choice.
    this.modals.showModal<TradingCustodyAccount>('TRADING_CUSTODY_ACCOUNT_PICKER', {
      modalConfig: { componentProps: { custodyAccounts, selectedCustodyAccount, security } },
      onCloseCallback: onClose,
    });
  }

  openAccountPickerDrawer(
    accounts: readonly TradingAccount[],
    selectedAccount: TradingAccount | null | undefined,
    security: TradedSecurity | null | undefined,
    onClose: (account?: TradingAccount) => void,
  ): void {
    this.modals.showModal<TradingAccount>('TRADING_ACCOUNT_PICKER', {
      modalConfig: { componentProps: { accounts, selectedAccount, security } },
      onCloseCallback: onClose,
    });
  }

  /** Lets the customer choose the last day of an order. Does nothing without `entry`. */
  openLastDayDrawer(
    entry: LimitTradeEntry | undefined,
    selectedDate: Date | null | undefined,
    tradeFlowType: TradeFlowType | null | undefined,
    choose: (date: Date) => void,
  ): void {
    if (!entry) return;
    // `selectedDate` comes after the spread, so it wins over a property of that name in the
    // choices. Null becomes undefined.
    this.modals.showModal<Date>('TRADING_LIMIT_DATE_PICKER', {
      modalConfig: {
        componentProps: { ...getLimitDateChoices(entry), selectedDate: selectedDate ?? undefined, tradeFlowType },
      },
      // Closing the drawer without a date doesn't call `choose`, so the earlier date stays.
      onCloseCallback: (date) => date && choose(date),
    });
  }

  openTradeCostDetailsDrawer(costs: TradeCosts | null, tradeFlowType: TradeFlowType | null): void {
    this.modals.showModal('CUSTODY_ACCOUNT_COSTS_DETAILS', {
      modalConfig: { componentProps: { costs, tradeFlowType } },
    });
  }
}
