/*
 * Turns request actions into calls to the gateway services and the answers into response or error
 * actions. The shared work is in latest: a newer action of the same kind replaces the running
 * request, and a stop signal drops the answer. Failures are caught within the single request, so
 * the effect goes on listening after one. Where an effect needs the state, withLatestFrom adds it
 * as it is after the reducers have handled the action. After a posted choice, a second effect
 * turns the response into changeView.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { type Action, Store } from '@ngrx/store';
import {
  catchError,
  concatMap,
  map,
  type Observable,
  of,
  type OperatorFunction,
  switchMap,
  takeUntil,
  withLatestFrom,
} from 'rxjs';
import {
  DisputeCategoriesService,
  DisputeIntroductionViewService,
  DisputeTransactionDetailsService,
  DisputeTransactionsService,
  InitialDestinationService,
  PreviousDestinationService,
} from '../gateway/dispute-services';
import type { ListedTransaction } from '../gateway/models';
import * as Dispute from './actions';
import { selectTransactionDetails, selectTransactions } from './selectors';

/**
 * Sends a request for each action and drops the answer to the previous one. Also drops the answer when `isPointless$`
 * emits.
 */
const latest = <T extends Action | [Action, unknown]>(
  ask: (action: T) => Observable<Action>,
  failed: (details: { request: Action }) => Action,
  isPointless$: Observable<unknown>,
): OperatorFunction<T, Action> =>
  switchMap((action) =>
    ask(action).pipe(
      catchError(() => of(failed({ request: Array.isArray(action) ? action[0] : action }))),
      takeUntil(isPointless$),
    ),
  );

/**
 * Covers the steps that belong to the dispute as a whole: where to start, where to go back to and
 * which transaction is disputed. Going back doesn't stop the other requests of this class;
 * clearStore stops them all.
 */
@Injectable()
export class DisputeViewControllerEffects {
  private readonly actions$ = inject(Actions);
  private readonly store = inject(Store);
  private readonly initialDestination = inject(InitialDestinationService);
  private readonly previousDestination = inject(PreviousDestinationService);
  private readonly transactionDetails = inject(DisputeTransactionDetailsService);
  /**
   * Must stay above the effects: createEffect calls its function at once, while the fields are
   * being initialised, and latest would otherwise receive undefined.
   */
  private readonly isOver$ = this.actions$.pipe(ofType(Dispute.clearStore));

  /**
   * If the customer goes back twice before an answer arrives, only the second answer sets the
   * view.
   */
  readonly getAndGoToPreviousDestination$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Dispute.getAndGoToPreviousDestination),
      latest(
        ({ req }) =>
          this.previousDestination
            .getPreviousDestination(req)
            .pipe(
              map(({ previousDestination }) => Dispute.getAndGoToPreviousDestinationResponse({ previousDestination })),
            ),
        Dispute.getAndGoToPreviousDestinationError,
        this.isOver$,
      ),
    ),
  );

  /**
   * The stream carries a pair of action and details here. For the error action, latest takes the
   * first element of the pair, so the details don't become part of the retry but are read anew.
   */
  readonly goToInitialDestination$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Dispute.goToInitialDestination),
      withLatestFrom(this.store.select(selectTransactionDetails)),
      latest(
        ([, details]) =>
          this.initialDestination
            .getInitialDestination(details?.publicId ?? '', details?.transactionId ?? '')
            .pipe(
              map(({ initialDestination, initialDestinationInformative }) =>
                Dispute.goToInitialDestinationResponse({ initialDestination, initialDestinationInformative }),
              ),
            ),
        Dispute.goToInitialDestinationError,
        this.isOver$,
      ),
    ),
  );

  /**
   * Its answer fills the details that goToInitialDestination$ reads from the store.
   */
  readonly fetchTransactionDetails$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Dispute.fetchTransactionDetails),
      latest(
        ({ publicId, transactionId }) =>
          this.transactionDetails
            .getTransactionDetails(publicId, transactionId)
            .pipe(map((response) => Dispute.transactionDetailsResponse({ response }))),
        Dispute.transactionDetailsError,
        this.isOver$,
      ),
    ),
  );
}

@Injectable()
export class DisputeIntroductionEffects {
  private readonly actions$ = inject(Actions);
  private readonly introduction = inject(DisputeIntroductionViewService);

  /**
   * Going back doesn't interrupt this fetch; a newer fetch or the end of the dispute does.
   */
  readonly fetchIntroductionViewBundle$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Dispute.fetchIntroductionViewBundle),
      latest(
        () =>
          this.introduction
            .getIntroductionViewBundle()
            .pipe(map((response) => Dispute.introductionViewBundleResponse({ response }))),
        Dispute.introductionViewBundleError,
        this.actions$.pipe(ofType(Dispute.clearStore)),
      ),
    ),
  );
}

@Injectable()
export class DisputeCategoriesEffects {
  private readonly actions$ = inject(Actions);
  private readonly categories = inject(DisputeCategoriesService);
  /**
   * Going back stops these requests, too. Otherwise a post that is answered late would lead to
   * changeView and take the customer away from the previous view. Like isOver$, it has to be
   * initialised before the effects.
   */
  private readonly isLeft$ = this.actions$.pipe(ofType(Dispute.clearStore, Dispute.getAndGoToPreviousDestination));

  /**
   * When another category type is fetched before the answer, the late categories of the first type
   * can't overwrite those of the second.
   */
  readonly fetchCategories$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Dispute.fetchCategories),
      latest(
        ({ publicId, transactionId, categoryType }) =>
          this.categories
            .getCategories(publicId, transactionId, categoryType)
            .pipe(map((response) => Dispute.fetchCategoriesResponse({ response }))),
        Dispute.fetchCategoriesError,
        this.isLeft$,
      ),
    ),
  );

  /**
   * If the customer posts again before the answer, only the second answer counts, although the
   * first post may already have reached the bank.
   */
  readonly postSelectedCategoryAndNavigateNext$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Dispute.postSelectedCategoryAndNavigateNext),
      latest(
        ({ request, categoryType }) =>
          this.categories
            .postCategory(request, categoryType)
            .pipe(map((response) => Dispute.postSelectedCategoryResponse({ response }))),
        Dispute.postSelectedCategoryError,
        this.isLeft$,
      ),
    ),
  );

  /**
   * By now the reducer has handled the response and ended the loading. This effect sends nothing,
   * so it needs no stop signal.
   */
  readonly postSelectedCategoryResponse$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Dispute.postSelectedCategoryResponse),
      map(({ response }) => Dispute.changeView({ nextView: response.nextDestination })),
    ),
  );
}

/**
 * The first list sets the batch count back to 0, further batches raise it, and the submission
 * sends the selected ids, whichever batch their rows came from.
 */
@Injectable()
export class DisputeTransactionsEffects {
  private readonly actions$ = inject(Actions);
  private readonly store = inject(Store);
  private readonly transactions = inject(DisputeTransactionsService);
  private readonly isLeft$ = this.actions$.pipe(ofType(Dispute.clearStore, Dispute.getAndGoToPreviousDestination));

  /**
   * This request has no batch number; its answer counts as batch 0.
   */
  readonly fetchInitialTransactionListView$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Dispute.fetchInitialTransactionListView),
      latest(
        ({ publicId, transactionId, cardLogId }) =>
          this.transactions
            .getTransactionsListView(publicId, transactionId, cardLogId)
            .pipe(map((response) => Dispute.fetchInitialTransactionListViewResponse({ response }))),
        Dispute.fetchInitialTransactionListViewError,
        this.isLeft$,
      ),
    ),
  );

  /**
   * Loads the next batch, or two at the start. Suppose lastBatchNo is 0 and A and B are listed. If
   * batch 1 brings C, there is one response and the count becomes 1. If batch 1 brings just A and
   * B and more are available, batch 2 is read as well: two responses follow, the count becomes 2
   * and the next fetch asks for batch 3.
   */
  readonly fetchNextTransactionsBatch$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Dispute.fetchNextTransactionsBatch),
      withLatestFrom(this.store.select(selectTransactions)),
      latest(
        ([{ publicId, transactionId, cardLogId }, { lastBatchNo, transactions }]) => {
          // Compares with the list as it was when the fetch began. The transactionId in here is
          // that of the row and hides the one of the disputed transaction.
          const isListed = ({ transactionId }: ListedTransaction) =>
            transactions.some((each) => each.transactionId === transactionId);
          // Calls itself at most once, because isNew is true for batch 2. If that second read
          // fails, the answer to batch 1 is dropped with it: the count stays 0 and the next fetch
          // begins with batch 1 again.
          const read = (batchNo: number): Observable<Action> =>
            this.transactions.getTransactionsBatch(publicId, transactionId, cardLogId, batchNo).pipe(
              switchMap((response) => {
                // If batch 2 is read too, this waits for it, so that the reducer gets both
                // responses in order and counts both.
                const answer = Dispute.fetchNextTransactionsResponse({ response });
                // If the bank counts batches from 1, the first batch repeats the listed transactions. Then read the
                // second one, too.
                const isNew = batchNo > 1 || !response.transactions.every(isListed);
                // An empty batch 1 counts as repeated, since every is true for no rows. Just an
                // explicit false ends the reading here; if the flag is missing, batch 2 is read.
                return isNew || response.moreTransactionsAvailable === false
                  ? of(answer)
                  : read(2).pipe(concatMap((next) => [answer, next]));
              }),
            );
          return read(lastBatchNo + 1);
        },
        Dispute.fetchNextTransactionsError,
        // Don't add a batch of the previous list to a new list.
        this.actions$.pipe(
          ofType(Dispute.clearStore, Dispute.getAndGoToPreviousDestination, Dispute.fetchInitialTransactionListView),
        ),
      ),
    ),
  );

  /**
   * The selected ids are read when the action arrives, so a later change of the selection doesn't
   * alter a running request.
   */
  readonly submitTransactionIds$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Dispute.submitTransactionIds),
      withLatestFrom(this.store.select(selectTransactions)),
      latest(
        ([{ publicId, transactionId }, { selectedIds }]) =>
          this.transactions
            .postSelectedTransactionIds(publicId, transactionId, selectedIds)
            .pipe(map((response) => Dispute.submitTransactionIdsResponse({ response }))),
        Dispute.submitTransactionIdsError,
        this.isLeft$,
      ),
    ),
  );

  /**
   * The bank's answer decides which view follows, as it does after a category.
   */
  readonly submitTransactionIdsResponse$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Dispute.submitTransactionIdsResponse),
      map(({ response }) => Dispute.changeView({ nextView: response.nextDestination })),
    ),
  );
}
