/*
 * Holds the cards in the store and applies the customer's edits there before they are saved. A
 * load or an availability update replaces the whole config, while dismissal, visibility and
 * sorting share a helper that edits the list and keeps its version.
 */
import { createReducer, on } from '@ngrx/store';
import { type DashboardCard, DashboardActions, type DashboardCardConfig, type DashboardState } from '../contract';

/**
 * Before the first load, this returns the same state object, so an early edit has no effect.
 */
const change = (state: DashboardState, edit: (cards: readonly DashboardCard[]) => readonly DashboardCard[]) =>
  state.config ? { ...state, config: { ...state.config, cards: edit(state.config.cards) } } : state;

const withCards = (config: Partial<DashboardCardConfig> | null): DashboardCardConfig => ({
  version: config?.version,
  cards: config?.cards ?? [],
});

/**
 * The save effect applies this a second time, which is harmless because the result is the same.
 * The card stays in the list and keeps its place.
 */
export const dismissCard = (cards: readonly DashboardCard[], id: string): readonly DashboardCard[] =>
  cards.map((card) => (card.cardId === id ? { ...card, available: false, visible: false } : card));

export const dashboardReducer = createReducer<DashboardState>(
  { hasFailed: false },
  on(DashboardActions.getCards, (state) => ({ ...state, hasFailed: false })),
  on(DashboardActions.getCardsSuccess, (_, { config }) => ({ config: withCards(config), hasFailed: false })),
  on(DashboardActions.updateAvailabilitySuccess, (state, { config }) =>
    config ? { config: withCards(config), hasFailed: false } : state,
  ),
  on(DashboardActions.getCardsFailure, (state) => ({ ...state, hasFailed: true })),
  // Hides a dismissed card at once, so that saving another change doesn't restore it.
  on(DashboardActions.dismiss, (state, { cardId }) => change(state, (cards) => dismissCard(cards, cardId))),
  on(DashboardActions.setVisibility, (state, { cardId, visible }) =>
    change(state, (cards) => cards.map((card) => (card.cardId === cardId ? { ...card, visible } : card))),
  ),
  on(DashboardActions.setSorting, (state, { cardIds }) =>
    change(state, (cards) => {
      // A listed card gets its index and any other card the number of ids. For the ids ['b', 'a'],
      // b gives 0, a gives 1, and an unlisted c gives (0 || 3) - 1 = 2, so it comes last.
      const place = ({ cardId }: DashboardCard) => (cardIds.indexOf(cardId) + 1 || cardIds.length + 1) - 1;
      // Sorts a copy, because sort works in place and would change the stored state. The sort is
      // stable, so unlisted cards keep their order among themselves.
      return [...cards].sort((one, other) => place(one) - place(other));
    }),
  ),
);
