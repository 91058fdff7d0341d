/*
 * Keeps the state of the feature hints in the store and in step with the bank. Effects turn
 * actions into requests and their answers into response actions, from which the reducer builds the
 * state; components only dispatch and select. The list is loaded after the login and again after
 * each reset, whether of one hint or of all. The toggle for developers resets on a change to true,
 * but its first value is skipped, so a toggle that is on from the start does nothing.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { createReducer, on } from '@ngrx/store';
import { FeatureTogglingService } from '@tx-q7700/corvelle-sdk';
import { Overlays } from '@tx-q7700/kit';
import {
  catchError,
  delay,
  distinctUntilChanged,
  exhaustMap,
  filter,
  map,
  merge,
  of,
  skip,
  switchMap,
  tap,
} from 'rxjs';
import { OAuthActions } from '../../session/contract';
import { FeatureHintActions, FeatureHintId, type FeatureHintsState } from '../contract';
import { FeatureHintService } from './feature-hint.service';

const { updateShownResponse, completedResponse, actionPerformedResponse } = FeatureHintActions;

/** A hint that isn't in the customer's list is not shown. */
const initialHints: FeatureHintsState = Object.fromEntries(
  Object.values(FeatureHintId).map((id) => [
    id,
    { showFeatureHint: false, featureHintComplete: false, featurePageShown: false },
  ]),
);

/**
 * A list replaces the whole state: the initial entries come first, so a hint that the new list
 * lacks goes back to not shown, and a null list gives just the initial state. The answer for a
 * single hint replaces that entry as a whole and leaves the others alone.
 */
export const featureHintsReducer = createReducer<FeatureHintsState>(
  initialHints,
  on(FeatureHintActions.getFeatureHintsResponse, (_, { response }) => ({
    ...initialHints,
    ...Object.fromEntries((response ?? []).map((hint) => [hint.featureHint, hint])),
  })),
  on(updateShownResponse, completedResponse, actionPerformedResponse, (state, { response }) => ({
    ...state,
    [response.featureHint]: response,
  })),
);

@Injectable()
export class FeatureHintEffects {
  private readonly actions$ = inject(Actions);
  private readonly hints = inject(FeatureHintService);
  private readonly overlays = inject(Overlays);
  private readonly toggles = inject(FeatureTogglingService);

  /**
   * While one request for the list is running, further triggers are dropped. The error is caught
   * inside exhaustMap, because an error that reached the outer stream would end it, and later
   * triggers would be ignored.
   */
  readonly getFeatureHints$ = createEffect(() =>
    merge(
      // A browser sends only six requests at a time, and those that the first page waits for come first.
      this.actions$.pipe(ofType(OAuthActions.authenticatedRouteInit), delay(0)),
      this.actions$.pipe(
        ofType(FeatureHintActions.clearFeatureHintResponse, FeatureHintActions.clearAllFeatureHintsResponse),
      ),
    ).pipe(
      exhaustMap(() =>
        this.hints.get().pipe(
          map((response) => FeatureHintActions.getFeatureHintsResponse({ response })),
          catchError((error: unknown) => of(FeatureHintActions.getFeatureHintsFailed({ error }))),
        ),
      ),
    ),
  );

  /**
   * Takes one report at a time: a second hint marked before the first answer arrives is neither
   * sent nor changed in the state. The id comes from the action and overrides that of the answer,
   * since the reducer uses it as the key.
   */
  readonly markShown$ = createEffect(() =>
    this.actions$.pipe(
      ofType(FeatureHintActions.markFeatureHintShown),
      exhaustMap(({ featureHintId }) =>
        this.hints.shown(featureHintId).pipe(
          map((hint) => updateShownResponse({ response: { ...hint, featureHint: featureHintId } })),
          catchError((error: unknown) => of(FeatureHintActions.updateShownFailed({ error }))),
        ),
      ),
    ),
  );

  /**
   * Has an exhaustMap of its own, so a running markShown$ request doesn't hold this one back.
   */
  readonly actionPerformed$ = createEffect(() =>
    this.actions$.pipe(
      ofType(FeatureHintActions.actionPerformed),
      exhaustMap(({ featureHintId }) =>
        this.hints.actionPerformed(featureHintId).pipe(
          map((hint) => actionPerformedResponse({ response: { ...hint, featureHint: featureHintId } })),
          catchError((error: unknown) => of(FeatureHintActions.actionPerformedFailed({ error }))),
        ),
      ),
    ),
  );

  /**
   * The answer goes through the same reducer case as the other two reports, so it must be the full
   * entry: fields it lacks are gone from the state.
   */
  readonly completed$ = createEffect(() =>
    this.actions$.pipe(
      ofType(FeatureHintActions.completedFeatureHint),
      exhaustMap(({ featureHintId }) =>
        this.hints.completed(featureHintId).pipe(
          map((hint) => completedResponse({ response: { ...hint, featureHint: featureHintId } })),
          catchError((error: unknown) => of(FeatureHintActions.completedFailed({ error }))),
        ),
      ),
    ),
  );

  /** For developers: turning this toggle on resets all hints, so that they are shown again. */
  readonly clearAll$ = createEffect(() =>
    this.toggles.isFeatureEnabled('core.feature-hint.clear-all-feature-hints').pipe(
      distinctUntilChanged(),
      skip(1),
      filter(Boolean),
      tap(() => this.overlays.showToast({ message: 'Feature hints got reset', messageType: 'success' })),
      switchMap(() => this.hints.clear()),
      map(() => FeatureHintActions.clearAllFeatureHintsResponse()),
    ),
  );
}
