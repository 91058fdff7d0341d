/*
 * Reacts to list actions by loading transactions, saving balance marks and announcing account
 * changes. Loading has two sides that withAccount joins: read finds out what kind of account it is
 * and its balance, and loadAccount fetches the list. An account passed in the action is loaded on
 * both sides at once, while otherwise the list waits for the account. The effects don't write
 * state themselves: they emit actions, and the reducers check the publicId in a further page
 * before they append it.
 */
import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { type Action, Store } from '@ngrx/store';
import { failAfter, OPTIONAL_ANSWER_MS } from '@tx-q7700/corvelle-sdk';
import {
  catchError,
  distinctUntilChanged,
  EMPTY,
  exhaustMap,
  filter,
  forkJoin,
  map,
  mergeMap,
  type Observable,
  of,
  shareReplay,
  skip,
  switchMap,
  take,
  takeUntil,
  timeout,
  withLatestFrom,
} from 'rxjs';
import { toGatewayError } from '../../core/contract';
import {
  type Account,
  type Amount,
  getSelectedAccount,
  getSelectedPublicId,
  getTransactionsState,
  isBookedKind,
  TransactionsListActions as List,
} from '../contract';
import { TransactionDuplicatesService } from '../enrichment/transaction-enrichment.service';
import { KnownAccountsService } from '../list/known-accounts.service';
import { AccountDetailsService, withAnswer } from '../requests/account-requests.service';
import { BookedTransactionService } from '../requests/booked-transaction.service';
import { ExportFormat, type ExportRequest, ExportTransactionsService } from '../requests/export-transactions.service';
import { TransactionCommentService } from '../requests/transaction-comment.service';
import { InitialLoadService, isDefaultShadowAccount, isKnown, type LoadAnswer } from './initial-load.service';
import { withChangesSince } from './changes-since';
import { ChangesService } from './changes.service';
import { shownPublicId } from './shown-public-id';

/** Loads the list of the shown account. */
@Injectable()
export class TransactionsEffects {
  private readonly accounts = inject(AccountDetailsService);
  private readonly actions$ = inject(Actions);
  private readonly booked = inject(BookedTransactionService);
  private readonly changes = inject(ChangesService);
  private readonly comments = inject(TransactionCommentService);
  private readonly duplicates = inject(TransactionDuplicatesService);
  private readonly exports = inject(ExportTransactionsService);
  private readonly initialLoad = inject(InitialLoadService);
  private readonly known = inject(KnownAccountsService);
  private readonly router = inject(Router);
  private readonly store = inject(Store);

  /** The account that was requested last. If it was opened by its address, the store knows it only after the answer. */
  private loaded?: Account;

  /** Only the newest request counts, so that a late answer can't put another account's transactions into the list. */
  readonly load$ = createEffect(() =>
    this.actions$.pipe(
      ofType(List.transactionsInitialize, List.transactionsUpdated, List.invalidateSelectedAccount),
      withLatestFrom(this.store.select(getSelectedAccount)),
      filter(
        ([action, selected]) => action.type !== List.transactionsUpdated.type || isShown(action.accountIds, selected),
      ),
      switchMap(([action, selected]) => {
        // Uses the last requested account instead of the selected one, because the store may not
        // know it yet. The second argument marks this as the second try.
        if (action.type === List.invalidateSelectedAccount.type) return this.readAndLoad(this.loaded, true);
        // The filter above has already made sure that an account is selected and that the update
        // concerns it.
        if (action.type === List.transactionsUpdated.type) return this.readAndLoad(selected, false);
        if (action.account) return this.loadKnown(action.account);
        const publicId = shownPublicId(this.router);
        // An account from the address has only its id, so read has to complete it before the list
        // can be loaded. Without either account, nothing is emitted.
        return this.readAndLoad(publicId ? emptyAccount(publicId) : selected, false);
      }),
    ),
  );

  /**
   * exhaustMap ignores further requests while a page is loading, so the same page isn't fetched
   * twice. A newly started or newly loaded list ends the request, since its page may no longer
   * follow the end of that list. Errors are caught inside, so that one failed page doesn't end the
   * effect.
   */
  readonly loadMore$ = createEffect(() =>
    this.actions$.pipe(
      ofType(List.loadMoreTransactionsRequest),
      withLatestFrom(this.store.select(getTransactionsState)),
      exhaustMap(([, state]) => {
        const account = state?.selectedAccount;
        if (!state || !account) return EMPTY;
        const { publicId } = account;
        const listed = state.transactionListIds.map((id) => state.entities[id]);
        // The list also contains upcoming and reserved transactions, but the next page continues
        // after the last one of a booked kind.
        const booked = listed.filter(({ type }) => isBookedKind(type));
        return this.booked
          .get({
            publicId,
            page: state.nextPage,
            lastTransactionId: booked.at(-1)?.id,
            balance: account.isExternalAccount ? undefined : account.balance.amount,
            defaultShadowAccount: isDefaultShadowAccount(account),
            external: account.isExternalAccount,
          })
          .pipe(
            map((page) =>
              List.loadMoreTransactionsResponse({
                publicId,
                transactions: this.duplicates.removedDuplicates(listed, page.transactions),
                hasNoMoreTransactions: !page.hasMoreTransactions,
              }),
            ),
            catchError((error: unknown) =>
              of(List.loadMoreTransactionsFailed({ publicId, error: toGatewayError(error) })),
            ),
            takeUntil(
              this.actions$.pipe(ofType(List.transactionsInitialize, List.loadInitialInternalTransactionsResponse)),
            ),
          );
      }),
    ),
  );

  /**
   * mergeMap lets several changes run side by side, so a quick second one doesn't cancel the
   * first.
   */
  readonly updateBalanced$ = createEffect(() =>
    this.actions$.pipe(
      ofType(List.updateMultiTransactionsBalancedRequest),
      withLatestFrom(this.store.select(getSelectedAccount)),
      mergeMap(async ([{ balanced, transactions }, account]): Promise<Action[]> => {
        // The parts of a split share one posting, so it is saved only once.
        const postingIds = [...new Set(transactions.map(({ postingId }) => postingId))];
        const publicId = transactions[0]?.publicId ?? account?.publicId ?? '';
        const { outcome, error } = await this.changes.saveEach(
          this.comments.updateBalanced(balanced, postingIds, publicId),
          postingIds.map((id) => `balanced ${id}`),
        );
        if (outcome === 'done') return [List.updateMultiTransactionsBalancedResponse({ transactions })];
        const failure = List.updateMultiTransactionsBalancedFailed({ error, transactions });
        // The failure comes first and restores the old marks. If the outcome is neither done nor
        // refused, the old marks may be wrong too, so the account is also loaded again.
        return outcome === 'refused' ? [failure] : [failure, List.transactionsUpdated({ accountIds: [publicId] })];
      }),
      mergeMap((actions) => actions),
    ),
  );

  /**
   * Emits only when another account is selected. The filter comes before distinctUntilChanged, so
   * a short gap without an account doesn't count: for A, none, A, B there is one action, for B.
   * The first account is skipped because nothing was shown before it.
   */
  readonly notifyAccountChanged$ = createEffect(() =>
    this.store.select(getSelectedPublicId).pipe(
      filter((publicId) => !!publicId),
      distinctUntilChanged(),
      skip(1),
      map(() => List.accountChanged()),
    ),
  );

  readonly notifyAccountsUpdated$ = createEffect(() =>
    this.actions$.pipe(
      ofType(List.accountsChanged),
      map(() => List.currentAccountsUpdated()),
    ),
  );

  /**
   * Not an effect: the caller subscribes to the file itself. There is no default case, so a new
   * format needs its own.
   */
  getExportData(format: ExportFormat, request: ExportRequest, defaultShadowAccount: boolean): Observable<Blob> {
    switch (format) {
      case ExportFormat.PDF:
        return this.exports.generatePdf(request, defaultShadowAccount);
      case ExportFormat.CSV:
        return this.exports.generateCsv(request, defaultShadowAccount);
      case ExportFormat.XLSX:
        return this.exports.generateXlsx(request, defaultShadowAccount);
    }
  }

  /**
   * Loads one after the other, because the list request depends on what read finds out about the
   * account. The map attaches the balance that was read to the loaded list.
   */
  private readAndLoad(known: Account | undefined, isSecondTry: boolean): Observable<Action> {
    if (!known) return EMPTY;
    return this.read(known).pipe(
      switchMap((read) => this.loadAccount(read.account, isSecondTry).pipe(map((loaded) => withAccount(loaded, read)))),
    );
  }

  /** Loads the account and its list at the same time. Only if the known account was wrong, the list is loaded again. */
  private loadKnown(known: Account): Observable<Action> {
    // Waits for both, so the list appears only once the account has been read or given up.
    return forkJoin([this.read(known), this.loadAccount(known, false)]).pipe(
      switchMap(([read, loaded]) => {
        // The double negation treats a missing isExternalAccount as false, so undefined and false
        // don't count as a difference.
        const isWrongBank = !!read.account.isExternalAccount !== !!known.isExternalAccount;
        const wasWrong =
          loaded.type === List.invalidateSelectedAccount.type ||
          (loaded.type === List.loadInitialTransactionsFailed.type && isWrongBank);
        // The invalidation isn't passed on here, because the retry with the account just read
        // takes its place.
        const list$ = wasWrong ? this.loadAccount(read.account, true) : of(loaded);
        return list$.pipe(map((list) => withAccount(list, read)));
      }),
    );
  }

  /** If the account can't be loaded, its list is shown anyway, and the balance is taken from the transactions. */
  private read(known: Account): Observable<ReadAccount> {
    // A failure or a late answer becomes undefined, so it can't stop the list. Both identify and
    // the forkJoin below use this answer, and shareReplay makes them share one request.
    const answer$ = this.accounts.get(known.publicId).pipe(
      timeout(OPTIONAL_ANSWER_MS),
      catchError(() => of(undefined)),
      shareReplay({ bufferSize: 1, refCount: true }),
    );
    return forkJoin([this.identify(known, answer$), answer$]).pipe(
      map(([account, answer]) => {
        const { balance, isExternalAccount } = account;
        if (answer) return { account: withAnswer(account, answer), previousBalance: balance };
        // For accounts in other banks, the list of all accounts already has everything that this bank knows.
        if (isExternalAccount && isKnown(balance)) return { account, previousBalance: balance };
        // NaN marks the amount as unknown, so that withAccount looks for another one. The last
        // balance travels separately as previousBalance, or it would be lost here.
        return {
          account: { ...account, balance: { ...balance, amount: NaN } },
          previousBalance: balance,
          isMissing: true,
        };
      }),
    );
  }

  /**
   * Only the list of all accounts shows whether an account is a shadow account, and whether it is in another bank.
   */
  private identify(account: Account, answer$: Observable<unknown>): Observable<Account> {
    // A defined value, even false, means that the account came from the list of all accounts,
    // which then needn't be requested.
    if (account.isShadowAccount !== undefined) return of(account);
    return this.accounts.getAll().pipe(
      failAfter(answer$),
      map((accounts) => this.known.findListed(account.publicId, accounts) ?? account),
      catchError(() => of(account)),
    );
  }

  private loadAccount(account: Account, isSecondTry: boolean): Observable<LoadAnswer> {
    // Remembered before the request starts, so that an invalidation can load the same account
    // again.
    this.loaded = account;
    const state$ = this.store.select(getTransactionsState);
    // Takes one state before the request and another when the answer arrives. withChangesSince
    // gets both, so that what the customer changed during loading isn't overwritten by an older
    // answer.
    return state$.pipe(
      take(1),
      switchMap((before) =>
        this.initialLoad.load(account, before?.categories.entities ?? {}, isSecondTry).pipe(
          withLatestFrom(state$),
          map(([action, now]) =>
            action.type === List.loadInitialInternalTransactionsResponse.type
              ? { ...action, bookedTransactions: withChangesSince(action.bookedTransactions, before, now) }
              : action,
          ),
        ),
      ),
    );
  }
}

interface ReadAccount {
  readonly account: Account;
  readonly previousBalance: Amount;
  readonly isMissing?: boolean;
}

/**
 * Leaves isShadowAccount undefined, which makes identify look the account up, and has no known
 * balance.
 */
const emptyAccount = (publicId: string): Account => ({
  publicId,
  name: '',
  balance: { amount: NaN, currencyCode: '' },
});

/** If the bank sends no balance, use the one from the transactions, or else the last known one. */
function withAccount(loaded: LoadAnswer, { account, previousBalance, isMissing }: ReadAccount): LoadAnswer {
  if (loaded.type !== List.loadInitialInternalTransactionsResponse.type) return loaded;
  // If the account has NaN and the transactions give 120, the balance is 120. If neither is known,
  // previousBalance is used.
  const balance = [account.balance, loaded.account?.balance].find(isKnown) ?? previousBalance;
  const missing = loaded.missing ?? [];
  // The reducer stores missing, so the customer can be told that the account itself couldn't be
  // read, along with other parts.
  return { ...loaded, account: { ...account, balance }, missing: isMissing ? ['account', ...missing] : missing };
}

/**
 * An empty list of ids means that all accounts were updated.
 */
const isShown = (accountIds: readonly string[], account: Account | undefined) =>
  !!account && (accountIds.length === 0 || accountIds.includes(account.publicId));
