/*
 * Holds the data of one card's PIN at a time. Preparing a PIN discards everything from before and
 * names the card; later results are merged in only if they belong to that card. Closing restores
 * the initial state.
 */
import { createReducer, on } from '@ngrx/store';
import { ShowPinActions as actions, type ShowPinState } from './contract';

const nothing: ShowPinState = {
  cardId: null,
  vppPinId: null,
  transportKey: null,
  encryptedPin: null,
  isLoading: false,
  error: null,
};

/**
 * A late answer for another card returns the very same state object, so nothing changes for its
 * readers.
 */
const ofCard = (state: ShowPinState, cardId: string, change: Partial<ShowPinState>): ShowPinState =>
  state.cardId === cardId ? { ...state, ...change } : state;

export const showPinReducer = createReducer(
  nothing,
  on(actions.preparePin, (_, { cardId }): ShowPinState => ({ ...nothing, cardId, isLoading: true })),
  on(actions.pinPrepared, (state, { cardId, response }) => ofCard(state, cardId, { vppPinId: response.vppPinId })),
  on(actions.transportKeyCreated, (state, { cardId, transportKeys }) =>
    ofCard(state, cardId, { transportKey: transportKeys.transportKey }),
  ),
  on(actions.getPinResponse, (state, { cardId, encryptedPin }) =>
    ofCard(state, cardId, { encryptedPin, isLoading: false }),
  ),
  on(actions.error, (state, { cardId, error }) => ofCard(state, cardId, { error, isLoading: false })),
  on(actions.clearOnClose, () => nothing),
);
