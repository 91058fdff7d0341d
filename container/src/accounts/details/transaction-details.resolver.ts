/*
 * Starts the loading of a transaction when the router opens its page, by dispatching one of two
 * actions with the id from the route.
 */
import { inject, Injectable } from '@angular/core';
import type { ActivatedRouteSnapshot, Resolve } from '@angular/router';
import { Platform } from '@ionic/angular';
import { Store } from '@ngrx/store';
import { TRANSACTION_ID_PARAMETER } from '../contract';
import { setKeyboardAccessoryBarVisible } from '../list/month-label-helpers';
import { EXTERNAL_PARAMETER, TransactionDetailsActions } from './contract';

/** Has the transaction's details loaded while its page is being opened. */
@Injectable({ providedIn: 'root' })
export class TransactionDetailsResolver implements Resolve<void> {
  private readonly platform = inject(Platform);
  private readonly store = inject(Store);

  /**
   * Returns nothing to wait for, so the router doesn't hold the page back until the details
   * arrive.
   */
  resolve({ paramMap }: ActivatedRouteSnapshot): void {
    setKeyboardAccessoryBarVisible(false, this.platform);
    // For the external parameter below, its presence counts, not its value.
    const transactionId = paramMap.get(TRANSACTION_ID_PARAMETER) ?? '';
    this.store.dispatch(
      paramMap.has(EXTERNAL_PARAMETER)
        ? TransactionDetailsActions.initializeExternal({ transactionId })
        : TransactionDetailsActions.initializeInternal({ transactionId }),
    );
  }
}
