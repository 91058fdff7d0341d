/*
 * Keeps the card with its loading flag and last error. A request or a failure leaves the previous
 * card in place, while a response replaces the whole state and so clears the error.
 */
import { createReducer, on } from '@ngrx/store';
import { SpendingAccountsActions } from '../accounts/contract';
import { initialSpendingState, type SpendingCardState } from '../store/contract';
import { SpendingCardActions as Card } from './contract';

/**
 * Saving other accounts empties the card but doesn't set the loading flag; that happens with the
 * next card request.
 */
export const spendingCardReducer = createReducer(
  initialSpendingState.cardState,
  on(Card.loadSpendingCardRequest, (state): SpendingCardState => ({ ...state, isCardLoading: true })),
  on(Card.loadSpendingCardResponse, (_, { spendingCard }): SpendingCardState => ({
    card: spendingCard,
    error: null,
    isCardLoading: false,
  })),
  on(Card.loadSpendingCardFailed, (state, { error }): SpendingCardState => ({ ...state, error, isCardLoading: false })),
  // Removes the card's data when other accounts are selected.
  on(SpendingAccountsActions.saveSelectedAccountsResponse, (state): SpendingCardState => ({ ...state, card: {} })),
);
