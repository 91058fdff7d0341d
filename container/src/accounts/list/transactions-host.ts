/*
 * Registers the transactions API with the SDK when its module is constructed, and turns calls to
 * it into store navigation and an event stream. Callers and listeners share one root instance, so
 * an event emitted by one application reaches the subscribers in another.
 */
import { Location } from '@angular/common';
import { inject, Injectable, NgModule } from '@angular/core';
import { Store } from '@ngrx/store';
import { ApiRegistrationService } from '@tx-q7700/corvelle-sdk';
import { TRANSACTIONS_API, type TransactionsApi } from '@tx-q7700/corvelle-sdk/host-apis';
import { type Observable, Subject } from 'rxjs';
import { Go } from '../../core/contract';
import { KnownAccountsService } from './known-accounts.service';

/** Lets other applications open an account's transactions, and find out when a category has changed. */
@Injectable({ providedIn: 'root' })
export class TransactionsHostService implements TransactionsApi {
  private readonly known = inject(KnownAccountsService);
  private readonly location = inject(Location);
  private readonly store = inject(Store);
  /**
   * A plain Subject replays nothing: a listener gets only the changes emitted after it subscribed.
   */
  private readonly categoryChanges = new Subject<unknown>();

  emitTransactionCategoryChangedEvent(event: unknown): void {
    this.categoryChanges.next(event);
  }

  getTransactionCategoryChangedEvent(): Observable<unknown> {
    return this.categoryChanges.asObservable();
  }

  navigateToTransactions(publicId: string, backUrl?: string, state?: object): void {
    if (!publicId) throw new Error(`provided publicId "${publicId}" is invalid`);
    // An unencoded slash in the id would split the path; encoded, "a/b" becomes "a%2Fb".
    const address = `/micro/transactions/${encodeURIComponent(publicId)}`;
    // Comes before the dispatch, so the state is already remembered when the navigation starts.
    this.known.remember(state);
    const extras = backUrl ? { queryParams: { backUrl } } : undefined;
    this.store.dispatch(Go.withRelativeUrl(address, this.location, extras));
  }
}

@NgModule()
export class TransactionsHostModule {
  constructor() {
    inject(ApiRegistrationService).registerApi(TRANSACTIONS_API, inject(TransactionsHostService));
  }
}
