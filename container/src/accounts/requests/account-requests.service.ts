/*
 * Loads upcoming and reserved transactions and account details through the gateway, and merges a
 * fresh account answer into an account that is already known. Each service builds an address,
 * sends a GET and passes the result through `understand` with the matching reader, so an answer is
 * checked before the caller gets it. The services keep no data; `withAnswer` returns a new object
 * and leaves `known` as it was.
 */
import { inject, Injectable } from '@angular/core';
import { understand } from '@tx-q7700/corvelle-sdk';
import type { Observable } from 'rxjs';
import type { Account, ReservedTransactionSummary } from '../contract';
import {
  account,
  type AccountAnswer,
  accountList,
  type ListedAccount,
  reservedTransactions,
  type UpcomingTransactions,
  upcomingTransactions,
} from './answers';
import { TransactionsEndpoints } from './transactions-endpoints';
import { TransactionsGateway } from './transactions-gateway';

@Injectable({ providedIn: 'root' })
export class UpcomingTransactionService {
  private readonly gateway = inject(TransactionsGateway);

  get(publicId: string): Observable<UpcomingTransactions> {
    return this.gateway
      .get(TransactionsEndpoints.upcomingTransactions.getEndpoint(publicId))
      .pipe(understand(upcomingTransactions));
  }
}

@Injectable({ providedIn: 'root' })
export class ReservedTransactionService {
  private readonly gateway = inject(TransactionsGateway);

  get(publicId: string): Observable<ReservedTransactionSummary> {
    return this.gateway
      .get(TransactionsEndpoints.reservedTransactions.getEndpoint(publicId))
      .pipe(understand(reservedTransactions));
  }
}

@Injectable({ providedIn: 'root' })
export class AccountDetailsService {
  private readonly gateway = inject(TransactionsGateway);

  /** The answer doesn't say whether the account is a shadow account, nor in which bank it is. */
  get(publicId: string): Observable<AccountAnswer> {
    return this.gateway.get(TransactionsEndpoints.accountDetails.getEndpoint(publicId)).pipe(understand(account));
  }

  /** All accounts, each with its shadow accounts, as the start page lists them. */
  getAll(): Observable<readonly ListedAccount[]> {
    return this.gateway.get(TransactionsEndpoints.accountList.getEndpoint()).pipe(understand(accountList));
  }
}

/** Updates a known account. For a shadow account, `answer` may be its main account, with all its shadow accounts. */
export function withAnswer(
  known: Account,
  { showAmountAtDisposal, showDisposalAmount, transfersFromAllowed, ...answer }: AccountAnswer,
): Account {
  const transferFromAllowed = transfersFromAllowed ?? known.transferFromAllowed;
  // Stays undefined if the answer has no list. An empty list is different: it replaces the known
  // shadow accounts at the end.
  const shadowAccounts = answer.shadowAccounts?.map((part) => {
    const knownPart = known.shadowAccounts?.find(({ publicId }) => publicId === part.publicId);
    // A part that is new and comes without a balance gets NaN in the answer's currency, so that it
    // isn't mistaken for 0.
    const { name = '', balance = { ...answer.balance, amount: NaN } } = knownPart ?? {};
    // `name` and `balance` must come last: an undefined value in `part` would otherwise overwrite
    // the known one.
    return { ...knownPart, ...part, name: part.name ?? name, balance: part.balance ?? balance };
  });
  if (known.isShadowAccount) {
    const part = shadowAccounts?.find(({ publicId }) => publicId === known.publicId);
    // If known shadow account B has its own entry with 30 in an answer for main account A with
    // 100, the result is 30. Without such an entry, the answer itself counts as being about B.
    const { name = known.name, balance } = part ?? answer;
    return { ...known, name, balance, transferFromAllowed, ...(part && { shadowAccounts }) };
  }
  // A known disposal amount is kept only while the balance is unchanged. With 100 and 80 known, a
  // new balance of 100 keeps 80, but 120 makes the disposal amount undefined until the bank sends
  // one.
  const isSameBalance = answer.balance.amount === known.balance.amount;
  return {
    ...known,
    ...answer,
    name: answer.name ?? known.name,
    disposalAmount: answer.disposalAmount ?? (isSameBalance ? known.disposalAmount : undefined),
    showDisposalAmount: showAmountAtDisposal ?? showDisposalAmount ?? known.showDisposalAmount,
    transferFromAllowed,
    shadowAccounts: shadowAccounts ?? known.shadowAccounts,
  };
}
