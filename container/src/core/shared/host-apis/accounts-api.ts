/*
 * Connects the APIs for accounts, recurring payments and transfers to the container's store. Calls
 * become store actions, and changes can be observed in return, through a subject for accounts and
 * through the action stream for recurring payments. Creating the module registers the three
 * services under their tokens.
 */
import { inject, Injectable, NgModule } from '@angular/core';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { ApiRegistrationService } from '@tx-q7700/corvelle-sdk';
import {
  ACCOUNTS_API,
  type AccountsApi,
  type AccountsChangedEvent,
  RECURRING_PAYMENTS_API,
  type RecurringPaymentsApi,
  TRANSFER_PAY_BILL_API,
  type TransferParameters,
  type TransferPayBillApi,
} from '@tx-q7700/corvelle-sdk/host-apis';
import { type Observable, Subject } from 'rxjs';
import { TransactionsListActions } from '../../../accounts/contract';
import { createRecurringTransfer, recurringPaymentsChanged, startTransfer } from '../contract';

/** Tells the whole app that accounts have changed. */
@Injectable({ providedIn: 'root' })
export class AccountsChangedService implements AccountsApi {
  private readonly store = inject(Store);
  /**
   * Keeps no past events: whoever subscribes later hears just what follows.
   */
  private readonly events = new Subject<AccountsChangedEvent>();

  emitAccountsChangedEvent(event: AccountsChangedEvent): void {
    // Subscribers are told first, then the container's own action is dispatched.
    this.events.next(event);
    this.accountsChanged();
  }

  getAccountsChangedEvent(): Observable<AccountsChangedEvent> {
    return this.events.asObservable();
  }

  /** Makes only the container load its accounts again. */
  accountsChanged(): void {
    this.store.dispatch(TransactionsListActions.accountsChanged());
  }
}

@Injectable()
export class RecurringPaymentsApiService implements RecurringPaymentsApi {
  private readonly actions$ = inject(Actions);
  private readonly store = inject(Store);

  recurringPaymentsChanged(): void {
    this.store.dispatch(recurringPaymentsChanged());
  }

  recurringPaymentsHasChanged(): Observable<unknown> {
    // Reacts to the action, not to the method above, so it also emits if other code dispatches the
    // same action. Effects' `Actions` emits after the reducers have run.
    return this.actions$.pipe(ofType(recurringPaymentsChanged));
  }
}

@Injectable()
export class TransferPayBillApiService implements TransferPayBillApi {
  private readonly store = inject(Store);

  startTransfer(parameters: TransferParameters): void {
    this.store.dispatch(startTransfer({ transferAndPayBillParameters: parameters }));
  }

  createRecurringTransfer(parameters: TransferParameters): void {
    this.store.dispatch(createRecurringTransfer({ transferAndPayBillParameters: parameters }));
  }
}

/**
 * `AccountsChangedService` is not listed because it is provided in root. A second instance would
 * have its own `events`, and subscribers of one would miss what is sent through the other.
 */
@NgModule({ providers: [RecurringPaymentsApiService, TransferPayBillApiService] })
export class AccountsApiModule {
  constructor() {
    // `inject` works here because Angular runs the constructor in an injection context; the
    // services are created at this point, not at their first use.
    const apis = inject(ApiRegistrationService);
    apis.registerApi(RECURRING_PAYMENTS_API, inject(RecurringPaymentsApiService));
    apis.registerApi(TRANSFER_PAY_BILL_API, inject(TransferPayBillApiService));
    apis.registerApi(ACCOUNTS_API, inject(AccountsChangedService));
  }
}
