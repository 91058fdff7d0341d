/*
 * Turns actions into calls to the phone's wallet and the bank, and turns their results into new
 * actions. One path loads the eligible cards and then asks the wallet about them one by one. The
 * other prepares a card, and completes it when `appleCompleteCardProvisioning` arrives, which
 * these effects don't send themselves. The steps share no fields: what the next step needs travels
 * inside the actions.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { type Action, Store } from '@ngrx/store';
import {
  catchError,
  exhaustMap,
  from,
  map,
  mergeMap,
  type Observable,
  of,
  switchMap,
  takeUntil,
  withLatestFrom,
} from 'rxjs';
import { OAuthActions } from '../../session/contract';
import { ApplePayEligibleCardsService, ApplePayProvisioningService } from '../data/card-services';
import { PaymentCardActions, PaymentCardSelectors } from '../data/contract';
import { ApplePayService } from './apple-pay.service';
import {
  ApplePayPrepareOutcome,
  ApplePayProvisioningOutcome,
  type CardForApplePay,
  MobilePaymentActions as actions,
  type PreparedCard,
} from './contract';

/** Adds a card to the phone's wallet in three steps: the wallet, the bank, and the wallet again. */
@Injectable()
export class MobilePaymentEffects {
  private readonly actions$ = inject(Actions);
  private readonly bank = inject(ApplePayProvisioningService);
  private readonly eligibleCards = inject(ApplePayEligibleCardsService);
  private readonly store = inject(Store);
  private readonly wallet = inject(ApplePayService);

  /**
   * A device without support gets an empty list, not an error. The inner `catchError` ends just
   * the failed request, so a later one is still handled.
   */
  readonly getEligibleCards$ = createEffect(() =>
    this.actions$.pipe(
      ofType(actions.getApplePayEligibleCardsRequest),
      switchMap(() => this.wallet.isSupported()),
      switchMap((isSupported) =>
        (isSupported ? this.eligibleCards.getEligibleCards() : of({ paymentCards: [] })).pipe(
          map(({ paymentCards }) => actions.applePayEligibleCardsMissingProvision({ eligibleCards: paymentCards })),
          catchError((error: unknown) => of(actions.getApplePayEligibleCardsFailed({ error }))),
        ),
      ),
    ),
  );

  /**
   * `switchMap` takes the array apart into single cards, and `mergeMap` asks about them side by
   * side. Two cards give two answers, in whatever order the wallet replies; an empty list gives
   * none.
   */
  readonly askWallet$ = createEffect(() =>
    this.actions$.pipe(
      ofType(actions.applePayEligibleCardsMissingProvision),
      switchMap(({ eligibleCards }) => eligibleCards),
      mergeMap(({ logId, primaryAccountIdentifier }) => this.canAdd(logId, primaryAccountIdentifier)),
    ),
  );

  /**
   * Asks again with the new identifier. The answer also ends the loading state that the reducer
   * sets for the same action.
   */
  readonly updateCanAdd$ = createEffect(() =>
    this.actions$.pipe(
      ofType(actions.doneAddingEligibleCardForApplePay),
      mergeMap(({ cardId, primaryAccountIdentifier }) => this.canAdd(cardId, primaryAccountIdentifier)),
    ),
  );

  readonly getCardArts$ = createEffect(() =>
    this.actions$.pipe(
      ofType(actions.applePayEligibleCardsMissingProvision),
      withLatestFrom(this.store.select(PaymentCardSelectors.cardArts)),
      mergeMap(([{ eligibleCards }, arts]) => {
        const keys = eligibleCards.flatMap(({ isCardArtAvailable, cardArtKey }) =>
          isCardArtAvailable && cardArtKey ? cardArtKey : [],
        );
        // Cards can share a picture. With the keys a, a and b, and a already in the store without
        // an error, one request goes out, for b. A picture that failed before is tried again.
        return [...new Set(keys)]
          .filter((key) => !arts[key] || arts[key].error)
          .map((cardArtKey) => PaymentCardActions.getPaymentCardArtRequest({ cardArtKey }));
      }),
    ),
  );

  /**
   * Clearing ends the inner stream, so the effect itself goes on and handles the next card.
   */
  readonly prepare$ = createEffect(() =>
    this.actions$.pipe(
      ofType(actions.startProvisioning),
      // If the customer chooses another card meanwhile, only that one is added.
      switchMap(({ card, isEligibleCard }) =>
        this.prepare(card, isEligibleCard).pipe(
          // If the customer closes the modal or drawer, stop: the wallet must not open by itself later.
          takeUntil(this.actions$.pipe(ofType(actions.clearApplePrepareProvisioningData))),
        ),
      ),
    ),
  );

  /**
   * Unlike in `prepare$`, the first action wins here: `exhaustMap` ignores further ones while the
   * wallet is busy, so a repeated action can't add a card twice.
   */
  readonly complete$ = createEffect(() =>
    this.actions$.pipe(
      ofType(actions.appleCompleteCardProvisioning),
      exhaustMap(({ prepareProvisioningResponse: card }) =>
        from(this.wallet.completeProvisioning(card)).pipe(
          mergeMap(({ outcome, primaryAccountIdentifier = '' }): Action[] => {
            if (outcome === ApplePayProvisioningOutcome.AbortedByUser)
              return [actions.clearApplePrepareProvisioningData(), actions.provisioningCancelled()];
            // Needs no clearing action, because the reducer drops the prepared data together with
            // this error.
            if (outcome === ApplePayProvisioningOutcome.FailedToCompleteCardProvision)
              return [actions.appleCardProvisioningError({ error: { message: 'apple-pay.error-message' } })];
            return this.succeed(card, primaryAccountIdentifier);
          }),
        ),
      ),
    ),
  );

  /**
   * The drawer and the modal have separate flags in the state, so each gets its own action.
   */
  readonly closeOnLogout$ = createEffect(() =>
    this.actions$.pipe(
      ofType(OAuthActions.logout),
      mergeMap(() => [actions.closeApplePayDrawerOnLogout(), actions.closeApplePayEligibleCardsModalOnLogout()]),
    ),
  );

  /**
   * The `cardId` in the answer must equal the `logId` of a listed card, because the reducer finds
   * the card by it.
   */
  private async canAdd(cardId: string, primaryAccountIdentifier: string | null): Promise<Action> {
    const canAddToApplePay = await this.wallet.canAddCard(primaryAccountIdentifier);
    return actions.canProvisionCardForApplePay({ cardId, canAddToApplePay });
  }

  private prepare(card: CardForApplePay, isEligibleCard: boolean): Observable<Action> {
    const { cardId } = card;
    return from(this.wallet.prepareProvisioning(card)).pipe(
      switchMap(({ outcome, certificates }): Observable<Action> => {
        // The customer stopped in the wallet, so the bank isn't asked and no error is stored.
        if (outcome === ApplePayPrepareOutcome.AbortedByUser) return of(actions.provisioningCancelled());
        // The `catchError` below handles this like a rejected call.
        if (!certificates) throw new Error('The wallet could not prepare the card');
        // `cardId` and `isEligibleCard` are added to the bank's answer, because `succeed` later
        // gets nothing but this object and the new identifier.
        return this.bank.prepareProvisioning({ cardId, ...certificates }).pipe(
          map((answer) =>
            actions.applePrepareProvisioningSuccess({
              prepareProvisioningResponse: { ...answer, cardId, isEligibleCard },
            }),
          ),
        );
      }),
      catchError((error: unknown) => of(actions.applePrepareProvisioningError({ error }))),
    );
  }

  /** Clears the prepared data, so that the page below the modal doesn't add the card a second time. */
  private succeed({ cardId, isEligibleCard }: PreparedCard, primaryAccountIdentifier: string): Action[] {
    // The flag chooses which success message appears. Both ways reload the devices of the card.
    return isEligibleCard
      ? [
          actions.clearApplePrepareProvisioningData(),
          actions.doneAddingEligibleCardForApplePay({ cardId, primaryAccountIdentifier }),
          actions.appleEligibleCardProvisioningSuccess(),
          PaymentCardActions.getProvisionedDevicesRequest({ cardId }),
        ]
      : [actions.appleCardProvisioningSuccess(), PaymentCardActions.getProvisionedDevicesRequest({ cardId })];
  }
}
