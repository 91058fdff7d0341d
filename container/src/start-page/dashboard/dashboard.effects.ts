import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { type Action, Store } from '@ngrx/store';
import {
  catchError,
  concat,
  concatMap,
  exhaustMap,
  filter,
  finalize,
  groupBy,
  map,
  mergeMap,
  type Observable,
  of,
  switchMap,
  takeUntil,
  tap,
  withLatestFrom,
} from 'rxjs';
import { DashboardActions, type DashboardCardConfig, selectDashboardConfig } from '../contract';
import { DashboardCardsService } from './dashboard-cards.service';
import { dismissCard } from './dashboard.reducer';

@Injectable()
export class DashboardEffects {
  private readonly actions$ = inject(Actions);
  private readonly cards = inject(DashboardCardsService);
  private readonly config$ = inject(Store).select(selectDashboardConfig);

  private readonly changes$ = this.actions$.pipe(ofType(DashboardActions.save, DashboardActions.dismiss));
  /** The number of changes that the gateway hasn't saved yet. */
  private unsavedChanges = 0;

  readonly getCards$ = createEffect(() =>
    this.actions$.pipe(
      ofType(DashboardActions.getCards),
      // Ignores the answer if the customer changes the cards meanwhile. They are loaded again after each change.
      switchMap(() => this.read().pipe(takeUntil(this.changes$))),
    ),
  );

  /** Saves one change after the other: each one creates a new version of the cards, which the next one must send. */
  readonly write$ = createEffect(() =>
    this.actions$.pipe(
      ofType(DashboardActions.save, DashboardActions.dismiss),
      withLatestFrom(this.config$),
      filter(isRead),
      tap(() => this.unsavedChanges++),
      concatMap(([action]) =>
        of(action).pipe(
          withLatestFrom(this.config$),
          filter(isRead),
          concatMap(([, config]) => concat(this.write(action, config), this.read())),
        ),
      ),
    ),
  );

  readonly updateAvailability$ = createEffect(() =>
    this.actions$.pipe(
      ofType(DashboardActions.updateAvailability),
      groupBy(({ cardType }) => cardType),
      mergeMap((updates) =>
        updates.pipe(
          exhaustMap((update) =>
            of(update).pipe(
              withLatestFrom(this.config$),
              filter(([{ cardType, available }, config]) => {
                const card = config?.cards.find(({ type }) => type === cardType);
                return card?.available !== available;
              }),
              // This path needs the type of the card, not its id.
              concatMap(([{ cardType, available }]) => this.cards.setCardAvailability(cardType, available)),
              map((config) => DashboardActions.updateAvailabilitySuccess({ config })),
              catchError((error: unknown) => of(DashboardActions.updateAvailabilityFailure({ error }))),
            ),
          ),
        ),
      ),
    ),
  );

  private read(): Observable<Action> {
    return this.cards.getCardConfig().pipe(
      withLatestFrom(this.config$),
      map(([config, changed]) =>
        DashboardActions.getCardsSuccess({
          config: this.unsavedChanges && changed ? { ...changed, version: config?.version } : config,
        }),
      ),
      catchError((error: unknown) => of(DashboardActions.getCardsFailure({ error }))),
    );
  }

  private write(action: Change, config: DashboardCardConfig): Observable<Action> {
    const isDismissal = action.type === DashboardActions.dismiss.type;
    // Dismisses the card again, because an answer may have restored it meanwhile.
    const cards = isDismissal ? dismissCard(config.cards, action.cardId) : config.cards;
    return this.cards.updateCards({ ...config, cards }).pipe(
      map(() => (isDismissal ? DashboardActions.dismissSuccess() : DashboardActions.saveSuccess())),
      catchError((error: unknown) =>
        of(
          isDismissal
            ? DashboardActions.dismissFailure({ error, cardId: action.cardId })
            : DashboardActions.saveFailure({ error }),
        ),
      ),
      finalize(() => this.unsavedChanges--),
    );
  }
}

type Change = ReturnType<typeof DashboardActions.save | typeof DashboardActions.dismiss>;

/** Until the cards are loaded, there is nothing to change, and no version to send. */
const isRead = <T>(entry: [T, DashboardCardConfig | undefined]): entry is [T, DashboardCardConfig] => !!entry[1];
