/*
 * Registers the reducers of the card slices together with the effects that work on the same store,
 * so a route gets both or neither. The result is an EnvironmentProviders value, which Angular
 * accepts for routes and the application but not for components.
 */
import { type EnvironmentProviders, makeEnvironmentProviders } from '@angular/core';
import { provideEffects } from '@ngrx/effects';
import { provideMicro } from '../../accounts';
import { ActivateCardEffects, CardBenefitsEffects, MicroNavigationEffects, PaymentCardEffects } from './card.effects';
import { activateCardReducer, cardBenefitsReducer, paymentCardsReducer } from './card.reducers';

/** Adds the store of payment cards. Use it in the routes whose pages show cards. */
export function provideCardData(): EnvironmentProviders {
  return makeEnvironmentProviders([
    provideMicro({
      slices: {
        paymentCards: paymentCardsReducer,
        activateCard: activateCardReducer,
        cardBenefits: cardBenefitsReducer,
      },
    }),
    provideEffects(PaymentCardEffects, ActivateCardEffects, CardBenefitsEffects, MicroNavigationEffects),
  ]);
}
