import { createFeatureSelector, createSelector } from '@ngrx/store';
import { microKey } from '../../accounts/contract';

interface MicroState<T> {
  paymentCards?: { paymentCards: Readonly<Record<string, T | undefined>> };
}

/** One of the customer's payment cards; nothing while it isn't loaded. */
export const selectPaymentCardById = <T = unknown>(cardId: string) =>
  createSelector(
    createFeatureSelector<MicroState<T> | undefined>(microKey),
    (micro) => micro?.paymentCards?.paymentCards[cardId],
  );
