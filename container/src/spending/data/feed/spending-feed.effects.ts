import { Location } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { type Action, Store } from '@ngrx/store';
import { catchError, map, of, switchMap, withLatestFrom } from 'rxjs';
import { getCategoryEntities, TransactionContext, TransactionsListActions } from '../../../accounts/contract';
import { Go } from '../../../core/contract';
import { categoryChangesIn } from '../category-changes';
import { SpendingFeedService } from '../requests/spending-feed.service';
import { SpendingFeedActions as Feed, SpendingFeedSelectors, toSectionId } from './contract';

@Injectable()
export class SpendingFeedEffects {
  private readonly actions$ = inject(Actions);
  private readonly feed = inject(SpendingFeedService);
  private readonly location = inject(Location);
  private readonly store = inject(Store);

  readonly reportCategoryChange$ = createEffect(() =>
    categoryChangesIn(TransactionContext.SpendingFeed).pipe(map((change) => Feed.categoriesChanged(change))),
  );

  readonly load$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Feed.loadSpendingFeedRequest),
      withLatestFrom(this.store.select(getCategoryEntities)),
      switchMap(([, subCategoriesMap]) =>
        this.feed.getFeed().pipe(
          map((feed) => Feed.loadSpendingFeedResponse({ feed, subCategoriesMap })),
          catchError((error: unknown) => of(Feed.loadSpendingFeedFailed({ error }))),
        ),
      ),
    ),
  );

  readonly openFeed$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Feed.feedResumeClicked),
      map(() => Go.withRelativeUrl('/feed', this.location)),
    ),
  );

  readonly openTransactions$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Feed.navigateToSpendingFeedTransactions),
      withLatestFrom(this.store.select(SpendingFeedSelectors.getSpendingCategoryMonths)),
      switchMap(([{ categoryGroup }, months]): Action[] => {
        const month = months.find(({ id }) => toSectionId(id) === categoryGroup?.sectionId);
        if (!month) return [];
        const { categoryId } = categoryGroup;
        const path = this.location.path().includes('feed') ? '/transactions' : 'feed/transactions';
        const address = [path, month.year, month.monthIndex, encodeURIComponent(categoryId || 'unknown')].join('/');
        const error = {
          detail: 'No categoryid param from navigateToCategoryGroupTransactions$',
          messageId: 'no-categoryid-param',
          status: 500,
        };
        return [
          ...(categoryId ? [] : [TransactionsListActions.logUrlParamsError({ error })]),
          Go.withRelativeUrl(address, this.location),
        ];
      }),
    ),
  );
}
