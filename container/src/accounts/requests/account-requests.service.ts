import { inject, Injectable } from '@angular/core';
import { map, type Observable } from 'rxjs';
import type { Account, ReservedTransactionSummary, TransactionEntity, UpcomingTransactionMonth } from '../contract';
import { TransactionsEndpoints } from './transactions-endpoints';
import { TransactionsGateway } from './transactions-gateway';

interface UpcomingTransactions {
  awaitingTransactionsSummary?: { awaitingTransactions?: readonly TransactionEntity[] };
  upcomingMonths?: readonly UpcomingTransactionMonth[];
}

/** The gateway has two names for each of these. */
type AccountAnswer = Account & { showAmountAtDisposal?: boolean; transfersFromAllowed?: boolean };

@Injectable({ providedIn: 'root' })
export class UpcomingTransactionService {
  private readonly gateway = inject(TransactionsGateway);

  get(publicId: string): Observable<UpcomingTransactions | null> {
    return this.gateway.get(TransactionsEndpoints.upcomingTransactions.getEndpoint(publicId));
  }
}

@Injectable({ providedIn: 'root' })
export class ReservedTransactionService {
  private readonly gateway = inject(TransactionsGateway);

  get(publicId: string): Observable<ReservedTransactionSummary | null> {
    return this.gateway.get(TransactionsEndpoints.reservedTransactions.getEndpoint(publicId));
  }
}

@Injectable({ providedIn: 'root' })
export class AccountDetailsService {
  private readonly gateway = inject(TransactionsGateway);

  get(publicId: string): Observable<Account> {
    return this.gateway.get<AccountAnswer>(TransactionsEndpoints.accountDetails.getEndpoint(publicId)).pipe(
      map(({ showAmountAtDisposal, transfersFromAllowed, ...account }) => ({
        showDisposalAmount: showAmountAtDisposal,
        transferFromAllowed: transfersFromAllowed,
        ...account,
      })),
    );
  }
}
