/*
 * Loads the spending card, opens the overview when the card is clicked and starts the first page.
 * `initialize` fans out into two requests, one for the card and one for the feed, which then load
 * and fail independently of each other.
 */
import { Location } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import type { Action } from '@ngrx/store';
import { catchError, map, of, switchMap } from 'rxjs';
import { Go } from '../../../core/contract';
import { SpendingFeedActions } from '../feed/contract';
import { SpendingService } from '../requests/spending.service';
import { thisMonth } from '../store/contract';
import { SpendingCardActions as Card, SpendingInitActions } from './contract';

@Injectable()
export class SpendingCardEffects {
  private readonly actions$ = inject(Actions);
  private readonly location = inject(Location);
  private readonly spending = inject(SpendingService);

  readonly load$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Card.loadSpendingCardRequest),
      switchMap(() =>
        this.spending.getCard().pipe(
          map((spendingCard) => Card.loadSpendingCardResponse({ spendingCard })),
          catchError((error: unknown) => of(Card.loadSpendingCardFailed({ error }))),
        ),
      ),
    ),
  );

  /**
   * The year is read at the time of the click, so a page left open over New Year still opens the
   * current one.
   */
  readonly openOverview$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Card.cardClicked),
      map(({ isMonthlyChart }) =>
        Go.withRelativeUrl('/overview', this.location, {
          queryParams: { 'monthly-overview': isMonthlyChart, year: thisMonth().year },
        }),
      ),
    ),
  );
}

@Injectable()
export class SpendingInitEffects {
  /**
   * `inject` works here because `createEffect` calls its function while the class is being
   * constructed. `switchMap` accepts the array and emits its actions one after the other.
   */
  readonly load$ = createEffect(() =>
    inject(Actions).pipe(
      ofType(SpendingInitActions.initialize),
      switchMap((): Action[] => [Card.loadSpendingCardRequest(), SpendingFeedActions.loadSpendingFeedRequest()]),
    ),
  );
}
