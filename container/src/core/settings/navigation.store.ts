/*
 * Keeps the answer about the pending task in the store, and derives from it whether the gateway
 * must be asked again. GetNavigation starts the request, and its outcome comes back as a success
 * or failure action that the reducer turns into state. A postponement is kept outside this state,
 * in tab storage.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { createReducer, createSelector, on } from '@ngrx/store';
import { tabStorage } from '@tx-q7700/corvelle-sdk';
import { catchError, map, of, switchMap, tap } from 'rxjs';
import {
  GetNavigation,
  GetNavigationFailure,
  getNavigationState,
  GetNavigationSuccess,
  type NavigationState,
  OfferPostponement,
} from './contract';
import { NavigationService } from './navigation.service';

/** Stored per tab. Any value lets the customer continue without the task, if it can be postponed. */
export const POSTPONE_KEY = 'dk.tmq.postpone';

const initial: NavigationState = { loaded: false, loading: false, isBlocking: false };

/**
 * A completed task is stored without its type, so it counts as no task. A failure also sets loaded
 * without a type, so shouldFetchNavigationRule is false after it.
 */
export const navigationReducer = createReducer(
  initial,
  on(GetNavigation, (state) => ({ ...state, loading: true })),
  on(GetNavigationSuccess, (_, { navigation: { navigationType, isBlocking = false, status } }): NavigationState => ({
    loaded: true,
    loading: false,
    navigationType: status === 'COMPLETED' ? undefined : navigationType,
    isBlocking,
  })),
  on(GetNavigationFailure, () => ({ ...initial, loaded: true })),
);

/** If the gateway has said that there is no task, it isn't asked again. */
export const shouldFetchNavigationRule = createSelector(
  getNavigationState,
  (state) => !state?.loaded || !!state.navigationType,
);

@Injectable()
export class NavigationEffects {
  private readonly actions$ = inject(Actions);
  private readonly navigation = inject(NavigationService);

  /**
   * The error is caught inside the switchMap, so a failed request doesn't end the effect for later
   * actions. An empty body becomes an empty object, which is stored as no task.
   */
  readonly getNavigation$ = createEffect(() =>
    this.actions$.pipe(
      ofType(GetNavigation),
      switchMap(() =>
        this.navigation.getNavigation().pipe(
          map(({ body }) => GetNavigationSuccess({ navigation: body || {} })),
          catchError((error: unknown) => of(GetNavigationFailure({ error }))),
        ),
      ),
    ),
  );

  /**
   * With dispatch left on, the effect would send OfferPostponement to the store again, without
   * end.
   */
  readonly offerPostponement$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(OfferPostponement),
        tap(() => tabStorage.setItem(POSTPONE_KEY, 'true')),
      ),
    { dispatch: false },
  );
}
