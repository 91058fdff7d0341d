/*
 * Keeps the answer to whether the customer can book with the external service. A check sets the
 * loading flag and makes the effect ask the service, whose answer returns as a success or failure
 * action for the reducer. The exported list registers both the state and the effect.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType, provideEffects } from '@ngrx/effects';
import { createReducer, on, provideState } from '@ngrx/store';
import { OPTIONAL_ANSWER_MS } from '@tx-q7700/corvelle-sdk';
import { catchError, map, of, switchMap, timeout } from 'rxjs';
import {
  type BookMeetingAvailabilityFeature as State,
  bookMeetingKey,
  GetMSBookingsFeatureAvailability,
  MSBookingsFeatureAvailabilityFailure,
  MSBookingsFeatureAvailabilitySuccess,
} from '../contract';
import { BookMeetingService } from './book-meeting.service';

/**
 * A new check keeps the former answer while it loads, but a failure resets it to false.
 */
const bookMeetingReducer = createReducer<State>(
  { msBookingsAvailable: false, loading: false, error: false },
  on(GetMSBookingsFeatureAvailability, (state) => ({ ...state, loading: true, error: false })),
  on(MSBookingsFeatureAvailabilitySuccess, (_, { available }) => ({
    msBookingsAvailable: available,
    loading: false,
    error: false,
  })),
  on(MSBookingsFeatureAvailabilityFailure, () => ({ msBookingsAvailable: false, loading: false, error: true })),
);

@Injectable()
class BookMeetingEffects {
  private readonly actions$ = inject(Actions);
  private readonly service = inject(BookMeetingService);

  /**
   * A newer check cancels the running one. Errors and timeouts are caught inside switchMap, so the
   * effect keeps listening for later checks.
   */
  readonly getMSBookingsAvailable$ = createEffect(() =>
    this.actions$.pipe(
      ofType(GetMSBookingsFeatureAvailability),
      switchMap(() =>
        this.service.getBookMeetingAvailability().pipe(
          timeout(OPTIONAL_ANSWER_MS),
          map((available) => MSBookingsFeatureAvailabilitySuccess({ available })),
          catchError(() => of(MSBookingsFeatureAvailabilityFailure())),
        ),
      ),
    ),
  );
}

export const bookMeetingStore = [provideState(bookMeetingKey, bookMeetingReducer), provideEffects(BookMeetingEffects)];
