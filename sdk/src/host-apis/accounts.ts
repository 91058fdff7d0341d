import type { Observable } from 'rxjs';
import { ApiIdentifier } from './api-identifier';

export interface AccountsChangedEvent {
  /** Data such as an account's name has changed, or money was moved. */
  type: 'ACCOUNT_INFO' | 'TRANSFER';
}

export interface AccountsApi {
  /** Tells every screen that shows accounts to load them again. */
  emitAccountsChangedEvent(event: AccountsChangedEvent): void;
  /** The changes from now on. */
  getAccountsChangedEvent(): Observable<AccountsChangedEvent>;
}

export const ACCOUNTS_API = new ApiIdentifier<AccountsApi>('accounts');
