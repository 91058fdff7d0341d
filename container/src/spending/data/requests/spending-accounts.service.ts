/*
 * Reads the choice of spending accounts and replaces it, both at one address. What comes back from
 * the read passes through the `accounts` reader first, while the answer to a save is handed on
 * unread.
 */
import { inject, Injectable } from '@angular/core';
import { understand } from '@tx-q7700/corvelle-sdk';
import type { Observable } from 'rxjs';
import { TransactionsEndpoints, TransactionsGateway } from '../../../accounts';
import { accounts } from './answers';
import type { SpendingAccount } from './contract';

@Injectable({ providedIn: 'root' })
export class SpendingAccountsService {
  private readonly gateway = inject(TransactionsGateway);
  /**
   * Shared by both methods, so only the HTTP method tells reading from saving.
   */
  private readonly endpoint = TransactionsEndpoints.spendingAccount.accounts.getEndpoint();

  getSpendingAccounts(): Observable<readonly SpendingAccount[]> {
    return this.gateway.get(this.endpoint).pipe(understand(accounts));
  }

  /** `selectedAccounts` are the ids of accounts and shadow accounts. */
  putSpendingAccounts(selectedAccounts: readonly string[], allAccountsSelected: boolean): Observable<unknown> {
    return this.gateway.put(this.endpoint, { selectedAccounts, allAccountsSelected });
  }
}
