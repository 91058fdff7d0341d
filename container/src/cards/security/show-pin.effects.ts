/*
 * Turns the request for a PIN into a chain of actions: preparing it at the bank, creating a
 * transport key, and fetching the PIN encrypted for that key. Each step is triggered by the action
 * of the step before, and the reducer stores the results in between. A failure in any step ends
 * the chain with an error action for the same card.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import {
  catchError,
  exhaustMap,
  filter,
  groupBy,
  map,
  mergeMap,
  type MonoTypeOperatorFunction,
  of,
  takeUntil,
  withLatestFrom,
} from 'rxjs';
import { ENVIRONMENT } from '../../core/contract';
import { PinService } from '../data/card-services';
import { ShowPinActions as actions, ShowPinSelectors } from './contract';
import { PinEncryptionService } from './pin/pin-encryption.service';

/** Loads the PIN of a card in three steps. Stops if the modal closes, or opens for another card. */
@Injectable()
export class ShowPinEffects {
  private readonly actions$ = inject(Actions);
  private readonly encryption = inject(PinEncryptionService);
  private readonly isMock = inject(ENVIRONMENT).stubbedLogin;
  private readonly pins = inject(PinService);
  private readonly store = inject(Store);

  /**
   * Repeated requests for one card are ignored while the first is running. Grouping by card keeps
   * this from blocking another card, whose request starts at once.
   */
  readonly preparePin$ = createEffect(() =>
    this.actions$.pipe(
      ofType(actions.preparePin),
      groupBy(({ cardId }) => cardId),
      mergeMap((requests) =>
        requests.pipe(
          exhaustMap(({ cardId }) =>
            this.pins.preparePin(cardId).pipe(
              map((response) => actions.pinPrepared({ cardId, response })),
              catchError((error: unknown) => of(actions.error({ cardId, error }))),
              this.untilClosed(cardId),
            ),
          ),
        ),
      ),
    ),
  );

  readonly createTransportKey$ = createEffect(() =>
    this.actions$.pipe(
      ofType(actions.pinPrepared),
      map(({ cardId }) => {
        // An exception becomes an action here, as otherwise it would break the stream and the
        // loading state would not end.
        try {
          const transportKeys = this.isMock
            ? this.encryption.getStubbedTransportKeys()
            : this.encryption.createTransportKeys();
          return actions.transportKeyCreated({ cardId, transportKeys });
        } catch (error) {
          return actions.error({ cardId, error });
        }
      }),
    ),
  );

  /**
   * The id comes from the store, where the reducer put it on pinPrepared. Effects see an action
   * only after the reducers have handled it, so the id is there in time.
   */
  readonly getPin$ = createEffect(() =>
    this.actions$.pipe(
      ofType(actions.transportKeyCreated),
      withLatestFrom(this.store.select(ShowPinSelectors.getPaymentCardVppPinId)),
      exhaustMap(([{ cardId, transportKeys }, vppPinId]) =>
        this.pins.getPin(transportKeys.encryptedTransportKey, vppPinId ?? '').pipe(
          map(({ encryptedPin }) => actions.getPinResponse({ cardId, encryptedPin })),
          catchError((error: unknown) => of(actions.error({ cardId, error }))),
          this.untilClosed(cardId),
        ),
      ),
    ),
  );

  /**
   * Completes the request, which also frees exhaustMap for the next one. A new preparePin for the
   * same card doesn't stop it: with A running, only closing or a preparePin for, say, B does.
   */
  private untilClosed<T>(cardId: string): MonoTypeOperatorFunction<T> {
    return takeUntil(
      this.actions$.pipe(
        ofType(actions.clearOnClose, actions.preparePin),
        filter((action) => action.type === actions.clearOnClose.type || action.cardId !== cardId),
      ),
    );
  }
}
