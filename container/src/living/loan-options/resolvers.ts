/*
 * Starts work in several stores when a route is entered, through facades. Neither resolver returns
 * a value or a promise, so the router goes on at once and no loaded data reaches the route itself.
 */
import { inject, Injectable } from '@angular/core';
import type { Resolve } from '@angular/router';
import { LoanNotificationsFacade } from '../base/stores/loan-notifications';
import { OrderInterestResetFacade } from '../base/stores/order-interest-reset';
import { SettlementAccountsFacade } from '../base/stores/settlement-accounts';
import { ValuationsFacade } from '../homes/valuations.facade';
import { LivingSiteActions } from '../site/contract';
import { LoansKeyFiguresFacade } from '../site/loans-key-figures.facade';

/** Starts what the overview shows; the page does not wait for it. */
@Injectable({ providedIn: 'root' })
export class LivingSiteResolver implements Resolve<void> {
  private readonly keyFigures = inject(LoansKeyFiguresFacade);
  private readonly notifications = inject(LoanNotificationsFacade);
  private readonly valuations = inject(ValuationsFacade);

  resolve(): void {
    // The three calls are started one after the other without waiting, so none may rely on the
    // result of another.
    this.valuations.loadValuations();
    this.notifications.loadNotifications();
    this.keyFigures.dispatch(LivingSiteActions.entry());
  }
}

@Injectable({ providedIn: 'root' })
export class LoanOptionsResolver implements Resolve<void> {
  private readonly accounts = inject(SettlementAccountsFacade);
  private readonly order = inject(OrderInterestResetFacade);

  resolve(): void {
    this.accounts.loadSettlementAccounts();
    // Runs on each resolve, so that an interest reset order from an earlier visit doesn't carry
    // over.
    this.order.clearOrderInterestReset();
  }
}
