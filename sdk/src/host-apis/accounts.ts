import type { Observable } from 'rxjs';
import { ApiIdentifier } from './api-identifier';

export interface AccountsChangedEvent {
  /** `ACCOUNT_INFO`: data such as the name of an account has changed. `TRANSFER`: money was moved. */
  type: 'ACCOUNT_INFO' | 'TRANSFER';
}

export interface AccountsApi {
  /** Asks every screen that shows accounts to load them again. */
  emitAccountsChangedEvent(event: AccountsChangedEvent): void;
  /** Emits each change from now on. */
  getAccountsChangedEvent(): Observable<AccountsChangedEvent>;
}

export const ACCOUNTS_API = new ApiIdentifier<AccountsApi>('accounts');
