import { Location } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { type Action, Store } from '@ngrx/store';
import { catchError, map, of, switchMap, tap, withLatestFrom } from 'rxjs';
import { GeneralErrorHandlerService } from '../../../core';
import { Go } from '../../../core/contract';
import { SpendingAccountsActions } from '../accounts/contract';
import { SpendingFeedActions } from '../feed/contract';
import { SpendingService } from '../requests/spending.service';
import { getSpendingState } from '../store/contract';
import { SpendingCardActions as Card, SpendingInitActions } from './contract';

@Injectable()
export class SpendingCardEffects {
  private readonly actions$ = inject(Actions);
  private readonly errors = inject(GeneralErrorHandlerService);
  private readonly location = inject(Location);
  private readonly spending = inject(SpendingService);

  readonly load$ = createEffect(() =>
    this.actions$.pipe(
      ofType(
        Card.loadSpendingCardRequest,
        '[Micro/SpendingOverview] Categories Changed',
        SpendingFeedActions.categoriesChanged,
      ),
      switchMap(() =>
        this.spending.getCard().pipe(
          map((spendingCard) => Card.loadSpendingCardResponse({ spendingCard })),
          catchError((error: unknown) => of(Card.loadSpendingCardFailed({ error }))),
        ),
      ),
    ),
  );

  readonly tellFailure$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(Card.loadSpendingCardFailed),
        tap(() => this.errors.showGeneralToast()),
      ),
    { dispatch: false },
  );

  readonly openOverview$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Card.cardClicked),
      map(({ isMonthlyChart }) =>
        Go.withRelativeUrl('/overview', this.location, {
          queryParams: { 'monthly-overview': isMonthlyChart, year: new Date().getFullYear() },
        }),
      ),
    ),
  );

  readonly loadForOtherAccounts$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SpendingAccountsActions.saveSelectedAccountsResponse),
      map(() => Card.loadSpendingCardRequest()),
    ),
  );
}

@Injectable()
export class SpendingInitEffects {
  private readonly actions$ = inject(Actions);
  private readonly store = inject(Store);

  readonly load$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SpendingInitActions.initialize),
      withLatestFrom(this.store.select(getSpendingState)),
      switchMap(([, { cardState, feedState }]): Action[] => [
        ...(cardState.isCardLoading ? [] : [Card.loadSpendingCardRequest()]),
        ...(feedState.isLoadingFeed ? [] : [SpendingFeedActions.loadSpendingFeedRequest()]),
      ]),
    ),
  );
}
