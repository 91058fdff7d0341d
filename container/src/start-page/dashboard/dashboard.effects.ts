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

  private readonly written$ = this.actions$.pipe(ofType(DashboardActions.save, DashboardActions.dismiss));
  /** Changes of the customer that the gateway does not know yet. */
  private unwritten = 0;

  readonly getCards$ = createEffect(() =>
    this.actions$.pipe(
      ofType(DashboardActions.getCards),
      // Each write is followed by a read of its own; this one's answer would be from before.
      switchMap(() => this.read().pipe(takeUntil(this.written$))),
    ),
  );

  /** One after the other: each write gives the configuration a new version, which the next one has to name. */
  readonly write$ = createEffect(() =>
    this.actions$.pipe(
      ofType(DashboardActions.save, DashboardActions.dismiss),
      withLatestFrom(this.config$),
      filter(isRead),
      tap(() => this.unwritten++),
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
              // The path names the card by its type.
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
          config: this.unwritten && changed ? { ...changed, version: config?.version } : config,
        }),
      ),
      catchError((error: unknown) => of(DashboardActions.getCardsFailure({ error }))),
    );
  }

  private write(action: Change, config: DashboardCardConfig): Observable<Action> {
    const isDismissal = action.type === DashboardActions.dismiss.type;
    // An answer may have brought the card back since it was dismissed.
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
      finalize(() => this.unwritten--),
    );
  }
}

type Change = ReturnType<typeof DashboardActions.save | typeof DashboardActions.dismiss>;

/** Before the configuration was read there is no version to write, and nothing to change. */
const isRead = <T>(entry: [T, DashboardCardConfig | undefined]): entry is [T, DashboardCardConfig] => !!entry[1];
