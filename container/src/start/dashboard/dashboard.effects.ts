/*
 * Keeps the dashboard cards in the store in step with the server. The effects that send requests
 * turn an action into a call and its outcome into a success or failure action. Whole-list writes
 * take the configuration from the store, and after a successful one the cards are read again,
 * which brings the version for the next write. Availability goes its own way: one card per
 * request, whose answer already holds the new configuration.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { Overlays } from '@tx-q7700/kit';
import {
  catchError,
  concatMap,
  exhaustMap,
  filter,
  groupBy,
  map,
  mergeMap,
  of,
  switchMap,
  tap,
  withLatestFrom,
} from 'rxjs';
import { DashboardActions, type DashboardCardConfig, selectDashboardConfig } from '../contract';
import { DashboardCardsService } from './dashboard-cards.service';

@Injectable()
export class DashboardEffects {
  private readonly actions$ = inject(Actions);
  private readonly cards = inject(DashboardCardsService);
  private readonly config$ = inject(Store).select(selectDashboardConfig);
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);

  /**
   * A newer read replaces one still under way, so an older answer cannot overwrite a later one.
   * The error is caught inside the inner stream; caught outside, the first failure would end the
   * effect's stream.
   */
  readonly getCards$ = createEffect(() =>
    this.actions$.pipe(
      ofType(DashboardActions.getCards),
      switchMap(() =>
        this.cards.getCardConfig().pipe(
          map((config) => DashboardActions.getCardsSuccess({ config })),
          catchError((error: unknown) => of(DashboardActions.getCardsFailure({ error }))),
        ),
      ),
    ),
  );

  /**
   * The action carries no cards: effects see it after the reducers have run, so the configuration
   * taken from the store is the present one.
   */
  readonly save$ = createEffect(() =>
    this.actions$.pipe(
      ofType(DashboardActions.save),
      withLatestFrom(this.config$),
      filter(isRead),
      switchMap(([, config]) =>
        this.cards.updateCards(config).pipe(
          map(() => DashboardActions.saveSuccess()),
          catchError((error: unknown) => of(DashboardActions.saveFailure({ error }))),
        ),
      ),
    ),
  );

  /**
   * Without dispatch: false the failure action would come out of this stream, be dispatched again
   * and go round for ever.
   */
  readonly showSaveFailure$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(DashboardActions.saveFailure),
        tap(() =>
          this.overlays.showToast({
            message: this.translate.instant('error.general.title'),
            messageType: 'warning',
          }),
        ),
      ),
    { dispatch: false },
  );

  /** The store has taken the dismissal already; what is written holds all of them. */
  readonly dismiss$ = createEffect(() =>
    this.actions$.pipe(
      ofType(DashboardActions.dismiss),
      withLatestFrom(this.config$),
      filter(isRead),
      switchMap(([{ cardId }, config]) =>
        this.cards.updateCards(config).pipe(
          map(() => DashboardActions.dismissSuccess()),
          catchError((error: unknown) => of(DashboardActions.dismissFailure({ error, cardId }))),
        ),
      ),
    ),
  );

  /** Each write gives the configuration a new version, which the next one has to name. */
  readonly readAgain$ = createEffect(() =>
    this.actions$.pipe(
      ofType(DashboardActions.saveSuccess, DashboardActions.dismissSuccess),
      map(() => DashboardActions.getCards()),
    ),
  );

  /**
   * Updates are grouped by card type. Groups run side by side, while within a group exhaustMap
   * drops an update that comes before the present one is answered: two quick ones for T0 and one
   * for T1 make two requests. The store is read inside, so each update is compared with the
   * configuration of its own moment.
   */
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
                // If there is no configuration or no such card, this is undefined and the request
                // is sent. Only a known card that already has the wanted value is skipped.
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
}

/** Before the configuration was read there is no version to write, and nothing to change. */
const isRead = <T>(entry: [T, DashboardCardConfig | undefined]): entry is [T, DashboardCardConfig] => !!entry[1];
