/*
 * Keeps the state of adding cards to Apple Pay in two parts: the card being prepared, and the list
 * of eligible cards. The helpers copy the nested objects, so a handler names just the fields that
 * change. Flags for success messages and for closing windows are set by one action and stay set
 * until a second action resets them.
 */
import { createReducer, on } from '@ngrx/store';
import type { ApplePayEligibleCard } from '../data/contract';
import { MobilePaymentActions as actions, type MobilePaymentState } from './contract';

/**
 * Taken from the state type, so the helpers below accept exactly its fields.
 */
type ApplePay = MobilePaymentState['applePay'];

/**
 * `eligibleCards: null` means that no list is loaded. An empty array means that the customer has
 * no eligible card.
 */
const initialState: MobilePaymentState = {
  applePay: {
    provisioning: {
      prepareProvisioningData: null,
      prepareProvisioningError: null,
      provisioningError: null,
      showProvisioningSuccessModal: false,
    },
    eligibleForProvisioning: {
      isLoading: false,
      error: null,
      eligibleCards: null,
      showProvisioningSuccessModal: false,
      closeApplePayEligibleCardsModal: false,
    },
    closeApplePayDrawer: false,
  },
};

/**
 * `change` is spread last and wins over the old values. Passing `{ provisioningError: null }`
 * leaves the prepared data as it was.
 */
const withProvisioning = (
  { applePay }: MobilePaymentState,
  change: Partial<ApplePay['provisioning']>,
): MobilePaymentState => ({ applePay: { ...applePay, provisioning: { ...applePay.provisioning, ...change } } });

/**
 * Does the same for the list. It returns a whole state, so a handler can nest it with
 * `withProvisioning` to change both parts at once.
 */
const withEligible = (
  { applePay }: MobilePaymentState,
  change: Partial<ApplePay['eligibleForProvisioning']>,
): MobilePaymentState => ({
  applePay: { ...applePay, eligibleForProvisioning: { ...applePay.eligibleForProvisioning, ...change } },
});

const withCards = (
  state: MobilePaymentState,
  isLoading: boolean,
  change: (cards: readonly ApplePayEligibleCard[]) => readonly ApplePayEligibleCard[],
): MobilePaymentState => {
  const { eligibleCards } = state.applePay.eligibleForProvisioning;
  // Without a list it stays null, so an answer of the wallet that arrives after a logout can't
  // bring the cards back.
  return withEligible(state, { isLoading, eligibleCards: eligibleCards && change(eligibleCards) });
};

/**
 * The list appears before the wallet has answered, and a refusal then takes its card away: with
 * cards 1 and 2 and a no for 1, card 2 remains. After a card was added, its identifier is replaced
 * and loading starts again until the wallet's next answer. Prepared data and the error of the
 * preparation exclude each other: setting one clears the other, so a page can't show an old error
 * beside a new card.
 */
export const mobilePaymentReducer = createReducer(
  initialState,

  on(actions.getApplePayEligibleCardsRequest, (state) =>
    withEligible(state, { isLoading: true, error: null, eligibleCards: null }),
  ),
  on(actions.applePayEligibleCardsMissingProvision, (state, { eligibleCards }) =>
    withEligible(state, { isLoading: false, eligibleCards }),
  ),
  on(actions.getApplePayEligibleCardsFailed, (state, { error }) =>
    withEligible(state, { isLoading: false, error, eligibleCards: null }),
  ),
  on(actions.canProvisionCardForApplePay, (state, { cardId, canAddToApplePay }) =>
    withCards(state, false, (cards) => (canAddToApplePay ? cards : cards.filter(({ logId }) => logId !== cardId))),
  ),
  on(actions.doneAddingEligibleCardForApplePay, (state, { cardId, primaryAccountIdentifier }) =>
    withCards(state, true, (cards) =>
      cards.map((card) => (card.logId === cardId ? { ...card, primaryAccountIdentifier } : card)),
    ),
  ),
  on(actions.appleEligibleCardProvisioningSuccess, (state) =>
    withEligible(state, { showProvisioningSuccessModal: true }),
  ),
  on(actions.didCloseAppleEligibleCardProvisioningSuccessModal, (state) =>
    withEligible(state, { showProvisioningSuccessModal: false }),
  ),

  on(actions.applePrepareProvisioningSuccess, (state, { prepareProvisioningResponse }) =>
    withProvisioning(state, {
      prepareProvisioningData: prepareProvisioningResponse,
      prepareProvisioningError: null,
    }),
  ),
  on(actions.applePrepareProvisioningError, (state, { error }) =>
    withProvisioning(state, { prepareProvisioningError: error, prepareProvisioningData: null }),
  ),
  on(actions.appleCardProvisioningSuccess, (state) => withProvisioning(state, { showProvisioningSuccessModal: true })),
  on(actions.appleCardProvisioningError, (state, { error }) =>
    withProvisioning(state, { provisioningError: error, prepareProvisioningData: null }),
  ),
  on(actions.clearApplePrepareProvisioningData, (state) =>
    withProvisioning(state, { prepareProvisioningData: null, prepareProvisioningError: null }),
  ),
  on(actions.clearAppleProvisioningErrors, (state) =>
    withEligible(withProvisioning(state, { provisioningError: null, prepareProvisioningError: null }), { error: null }),
  ),
  on(actions.didCloseAppleProvisioningSuccessModal, (state) =>
    withProvisioning(state, { showProvisioningSuccessModal: false }),
  ),

  on(actions.closeApplePayDrawerOnLogout, ({ applePay }): MobilePaymentState => ({
    applePay: { ...applePay, closeApplePayDrawer: true },
  })),
  on(actions.didCloseApplePayDrawer, ({ applePay }): MobilePaymentState => ({
    applePay: { ...applePay, closeApplePayDrawer: false },
  })),
  on(actions.closeApplePayEligibleCardsModalOnLogout, (state) =>
    withEligible(state, {
      error: null,
      closeApplePayEligibleCardsModal: true,
      isLoading: false,
      eligibleCards: null,
    }),
  ),
  on(actions.didCloseApplePayEligibleCardsModal, (state) =>
    withEligible(state, { closeApplePayEligibleCardsModal: false }),
  ),
);
