import { createReducer, on } from '@ngrx/store';
import {
  ActivateCardActions,
  type ActivateCardState,
  type CardArt,
  CardBenefitsActions,
  type CardBenefitsState,
  type CardRead,
  PaymentCardActions as actions,
  type PaymentCard,
  type PaymentCardsState,
} from './contract';

const noCards: PaymentCardsState = {
  paymentCards: {},
  order: [],
  isListed: false,
  loadingPaymentCards: false,
  errorPaymentCards: null,
  reads: {},
  cardArts: {},
  blockingOrUnblockingPaymentCard: [],
  isLoadingProvisionedDevices: false,
  errorProvisionedDevices: null,
  errorRemoveProvisionedDevice: null,
};
const noArt: CardArt = { cardArt: null, textColor: null, isLoading: false, error: null };

const withArt = (state: PaymentCardsState, cardArtKey: string, art: Partial<CardArt>): PaymentCardsState => ({
  ...state,
  cardArts: { ...state.cardArts, [cardArtKey]: { ...noArt, ...art } },
});

const withRead = (state: PaymentCardsState, cardId: string, read: CardRead): PaymentCardsState => ({
  ...state,
  reads: { ...state.reads, [cardId]: read },
});

const withCard = (
  state: PaymentCardsState,
  cardId: string,
  change: (card: PaymentCard) => Partial<PaymentCard>,
): PaymentCardsState => {
  const card = state.paymentCards[cardId];
  return card ? { ...state, paymentCards: { ...state.paymentCards, [cardId]: { ...card, ...change(card) } } } : state;
};

const unlocked = (state: PaymentCardsState, cardId: string): PaymentCardsState => ({
  ...state,
  blockingOrUnblockingPaymentCard: state.blockingOrUnblockingPaymentCard.filter((id) => id !== cardId),
});

export const paymentCardsReducer = createReducer(
  noCards,
  on(actions.getPaymentCardsRequest, (state): PaymentCardsState => ({
    ...state,
    loadingPaymentCards: true,
    errorPaymentCards: null,
  })),
  on(actions.getPaymentCardRequest, (state, { cardId }) => withRead(state, cardId, { isLoading: true, error: null })),
  on(actions.getPaymentCardsResponse, (state, { paymentCards }): PaymentCardsState => {
    const cards = paymentCards.map((listed) => {
      const card = { ...listed, id: listed.id || crypto.randomUUID() };
      const known = state.paymentCards[card.id];
      // Keeps the known details, unless the card's status has changed.
      const isSame = !!known?.hasDetails && known.cardStatus === card.cardStatus;
      return { ...(isSame && known), ...card, hasDetails: isSame };
    });
    return {
      ...state,
      paymentCards: Object.fromEntries(cards.map((card) => [card.id, card])),
      order: [...new Set(cards.map(({ id }) => id))],
      isListed: true,
      loadingPaymentCards: false,
      errorPaymentCards: null,
    };
  }),
  on(actions.getPaymentCardResponse, (state, { cardId, paymentCard }): PaymentCardsState => {
    const read = withRead(state, cardId, { isLoading: false, error: null });
    // The card includes its devices, so an earlier error of loading devices no longer matters.
    const loaded = { ...read, errorProvisionedDevices: null };
    if (!paymentCard) return loaded;
    const { id } = paymentCard;
    return {
      ...loaded,
      paymentCards: { ...state.paymentCards, [id]: { ...paymentCard, hasDetails: true } },
      order: state.order.includes(id) ? state.order : [...state.order, id],
    };
  }),
  on(actions.getPaymentCardsFailed, (state, { error }): PaymentCardsState => ({
    ...state,
    loadingPaymentCards: false,
    errorPaymentCards: error,
  })),
  on(actions.getPaymentCardFailed, (state, { cardId, error }) => withRead(state, cardId, { isLoading: false, error })),

  on(actions.getPaymentCardArtRequest, (state, { cardArtKey }) => withArt(state, cardArtKey, { isLoading: true })),
  on(actions.getPaymentCardArtResponse, (state, { cardArtKey, cardArtResponse: { cardArt, textColor = null } }) =>
    withArt(state, cardArtKey, { cardArt, textColor }),
  ),
  on(actions.getPaymentCardArtFailed, (state, { cardArtKey, error }) => withArt(state, cardArtKey, { error })),

  on(actions.isInCooldownRequest, actions.blockCardRequest, actions.unblockCardRequest, (state, { cardId }) => ({
    ...unlocked(state, cardId),
    blockingOrUnblockingPaymentCard: [...state.blockingOrUnblockingPaymentCard, cardId],
  })),
  on(
    actions.isInCooldownResponse,
    actions.isInBlockCooldownFailed,
    actions.isInUnblockCooldownFailed,
    actions.blockCardFailed,
    actions.unblockCardFailed,
    (state, { cardId }) => unlocked(state, cardId),
  ),
  // The card's actions are hidden until its new details are loaded. After unblocking, its new status is unknown, too.
  on(actions.blockCardResponse, actions.unblockCardResponse, (state, { type, cardId }) =>
    withCard(unlocked(state, cardId), cardId, () => ({
      hasDetails: false,
      cardStatus: type === actions.blockCardResponse.type ? 'BLOCKED' : undefined,
    })),
  ),

  on(actions.getProvisionedDevicesRequest, actions.removeProvisionedDeviceRequest, (state): PaymentCardsState => ({
    ...state,
    isLoadingProvisionedDevices: true,
  })),
  on(actions.getProvisionedDevicesResponse, (state, { cardId, provisionedDevicesResponse }) => ({
    ...withCard(state, cardId, () => ({
      appleProvisionedDevices: provisionedDevicesResponse.appleProvisionedDevices,
      applePrimaryAccountIdentifier: provisionedDevicesResponse.applePrimaryAccountIdentifier,
    })),
    isLoadingProvisionedDevices: false,
    errorProvisionedDevices: null,
  })),
  on(actions.getProvisionedDevicesFailed, (state, { error }): PaymentCardsState => ({
    ...state,
    isLoadingProvisionedDevices: false,
    errorProvisionedDevices: error,
  })),
  on(actions.removeProvisionedDeviceSuccess, (state, { cardId, tokenId }) => ({
    ...withCard(state, cardId, ({ hasDetails, appleProvisionedDevices }) =>
      hasDetails
        ? { appleProvisionedDevices: appleProvisionedDevices?.filter((device) => device.tokenId !== tokenId) }
        : {},
    ),
    isLoadingProvisionedDevices: false,
  })),
  on(actions.removeProvisionedDeviceFailed, (state, { error }): PaymentCardsState => ({
    ...state,
    isLoadingProvisionedDevices: false,
    errorRemoveProvisionedDevice: error,
  })),
  on(actions.resetProvisionedDeviceFailedErrorState, (state): PaymentCardsState => ({
    ...state,
    errorRemoveProvisionedDevice: null,
  })),
);

const noActivation: ActivateCardState = {
  selectedCardId: null,
  activationComplete: false,
  loadingActivation: false,
  error: null,
};

/** Ignores the outcome if the modal of another card is open by now. */
const withOutcome = (
  state: ActivateCardState,
  selectedCardId: string,
  outcome: Partial<ActivateCardState>,
): ActivateCardState =>
  (state.selectedCardId ?? selectedCardId) === selectedCardId ? { ...noActivation, selectedCardId, ...outcome } : state;

export const activateCardReducer = createReducer(
  noActivation,
  on(ActivateCardActions.openActivateCardModal, (_, { selectedCardId }): ActivateCardState => ({
    ...noActivation,
    selectedCardId,
  })),
  on(ActivateCardActions.activatePaymentCard, (_, { selectedCardId }): ActivateCardState => ({
    ...noActivation,
    selectedCardId,
    loadingActivation: true,
  })),
  on(
    ActivateCardActions.activatePaymentCardSuccess,
    ActivateCardActions.cardAlreadyActivated,
    (state, { selectedCardId }) => withOutcome(state, selectedCardId, { activationComplete: true }),
  ),
  on(ActivateCardActions.activatePaymentCardFailed, (state, { selectedCardId, error }) =>
    withOutcome(state, selectedCardId, { error }),
  ),
);

/** If loading the benefits fails, the known ones stay. */
export const cardBenefitsReducer = createReducer(
  { cardBenefits: {} } as CardBenefitsState,
  on(CardBenefitsActions.getCardBenefitsSuccess, (state, { logId, cardBenefits }): CardBenefitsState => ({
    cardBenefits: { ...state.cardBenefits, [logId]: cardBenefits },
  })),
);
