import { inject, Injectable } from '@angular/core';
import { understand } from '@tx-q7700/corvelle-sdk';
import { map, type Observable } from 'rxjs';
import type { Account, ReservedTransactionSummary } from '../contract';
import { account, accountList, reservedTransactions, type UpcomingTransactions, upcomingTransactions } from './answers';
import { TransactionsEndpoints } from './transactions-endpoints';
import { TransactionsGateway } from './transactions-gateway';

/** The gateway has two names for each of these. */
type AccountAnswer = Account & { showAmountAtDisposal?: boolean; transfersFromAllowed?: boolean };

@Injectable({ providedIn: 'root' })
export class UpcomingTransactionService {
  private readonly gateway = inject(TransactionsGateway);

  get(publicId: string): Observable<UpcomingTransactions | undefined> {
    return this.gateway
      .get(TransactionsEndpoints.upcomingTransactions.getEndpoint(publicId))
      .pipe(understand(upcomingTransactions));
  }
}

@Injectable({ providedIn: 'root' })
export class ReservedTransactionService {
  private readonly gateway = inject(TransactionsGateway);

  get(publicId: string): Observable<ReservedTransactionSummary | undefined> {
    return this.gateway
      .get(TransactionsEndpoints.reservedTransactions.getEndpoint(publicId))
      .pipe(understand(reservedTransactions));
  }
}

@Injectable({ providedIn: 'root' })
export class AccountDetailsService {
  private readonly gateway = inject(TransactionsGateway);

  get(publicId: string): Observable<Account> {
    return this.gateway.get(TransactionsEndpoints.accountDetails.getEndpoint(publicId)).pipe(
      understand(account),
      map(({ showAmountAtDisposal, transfersFromAllowed, ...answer }: AccountAnswer) => ({
        showDisposalAmount: showAmountAtDisposal,
        transferFromAllowed: transfersFromAllowed,
        ...answer,
        publicId,
      })),
    );
  }

  /** The id of the account that this is a part of: its own answer gives only the name. */
  getMainId(partId: string): Observable<string | undefined> {
    return this.gateway.get(TransactionsEndpoints.accountList.getEndpoint()).pipe(
      understand(accountList),
      map((accounts) => {
        const main = accounts.find((each) =>
          each.shadowAccounts.some((part) => part.accountNumber.publicId === partId),
        );
        return main?.accountNumber.publicId;
      }),
    );
  }
}
