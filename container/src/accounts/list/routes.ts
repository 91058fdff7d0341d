/*
 * Defines the one route of the account's transactions page. The providers belong to the route, so
 * both effects classes start listening when it is first matched and not when the application
 * starts.
 */
import type { Routes } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { provideTransactions } from '../store/provide-transactions';
import { AccountTransactionsPageComponent } from './account-transactions-page.component';
import { RenameAccountEffects } from './rename-account.effects';
import { TransactionSearchScreensEffects } from './search/transaction-search-screens.effects';

export const accountListRoutes: Routes = [
  {
    path: '',
    component: AccountTransactionsPageComponent,
    providers: [provideTransactions(), provideEffects(RenameAccountEffects, TransactionSearchScreensEffects)],
  },
];
