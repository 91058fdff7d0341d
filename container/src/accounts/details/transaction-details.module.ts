/*
 * Routes the empty path to the page of one transaction and registers what that page needs. The
 * first module holds nothing but the route; the second imports it and adds the transactions store,
 * the page's own reducer under the same transactions key, and its effects.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { provideMicro } from '../store/micro-store';
import { provideTransactions } from '../store/provide-transactions';
import { TransactionDetailsComponent } from './transaction-details.component';
import { TransactionDetailsEffects } from './transaction-details.effects';
import { transactionDetailsReducer } from './transaction-details.reducer';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: TransactionDetailsComponent }])] })
export class TransactionDetailsRoutingModule {}

/** Import this in routes that lead to the page of one transaction. */
@NgModule({
  imports: [TransactionDetailsRoutingModule],
  providers: [
    provideTransactions(),
    provideMicro({ transactions: [transactionDetailsReducer] }),
    provideEffects(TransactionDetailsEffects),
  ],
})
export class TransactionDetailsModule {}
