import { createAction, createFeatureSelector, createSelector, props } from '@ngrx/store';
import { microKey } from '../../accounts/contract';
import { createErrorAction, errorProps } from '../../core/contract';

// --- Cards as the bank describes them --------------------------------------------------------------------------------

export enum PaymentCardType {
  VISA_DEBIT = 'VISA_DEBIT',
  DANKORT = 'DANKORT',
  VISA_DANKORT = 'VISA_DANKORT',
  INTERNAL_DEBITCARD = 'INTERNAL_DEBITCARD',
  MASTERCARD = 'MASTERCARD',
  MASTERCARD_DEBIT = 'MASTERCARD_DEBIT',
  VISA_CREDIT = 'VISA_CREDIT',
  MASTERCARD_DANKORT = 'MASTERCARD_DANKORT',
  VISA_MOBIL = 'VISA_MOBIL',
  MASTERCARD_QZ = 'MASTERCARD_QZ',
}

export enum CardStatus {
  /** The customer must activate the card before he can use it. */
  ACTIVATE = 'ACTIVATE',
  ACTIVE = 'ACTIVE',
  BLOCKED = 'BLOCKED',
  CARDUSAGESTOPPED = 'CARDUSAGESTOPPED',
  NEWCARDSENT = 'NEWCARDSENT',
  ORDERED = 'ORDERED',
  PINBLOCKED = 'PINBLOCKED',
}

/** Whether a card may be added to Apple Pay. */
enum MobilePaymentEligibility {
  ELIGIBLE = 'ELIGIBLE',
  POTENTIALLY_ELIGIBLE = 'POTENTIALLY_ELIGIBLE',
  NOT_ELIGIBLE = 'NOT_ELIGIBLE',
}

/** A phone or watch that has the card in its wallet. */
export interface ProvisionedDevice {
  readonly deviceName: string;
  /** The device's own id for the card. It is needed to remove the card from the device. */
  readonly tokenId: string;
}

interface CardAccount {
  readonly name?: string;
  readonly regNo?: string;
  readonly accountNo?: string;
  /** The shadow account that the card uses, if the account has any. */
  readonly shadowAccountName?: string | null;
}

/** A card from the list lacks some of these fields; see `hasDetails`. */
export interface PaymentCard {
  readonly id: string;
  readonly cardType?: PaymentCardType | `${PaymentCardType}`;
  readonly cardTypeText?: string;
  readonly cardStatus?: CardStatus | `${CardStatus}` | 'NONE';
  readonly cardProductName?: string;
  readonly cardHolderName?: string;
  /** In groups of four, with a dot for each hidden digit. */
  readonly maskedPanNumber: string;
  /** The id of the card number at the card's provider. */
  readonly panId?: string;
  /** Such as "VISA". */
  readonly paymentNetwork?: string;
  /** An ISO date, or the text that is printed on the card. */
  readonly expiryDate?: string;
  readonly productNumber?: number;
  readonly cardArtKey?: string | null;
  readonly account?: CardAccount | null;
  /** The second network of the card, if it has two. */
  readonly dualCardInfo?: {
    readonly maskedPanNumber?: string;
    readonly panId?: string;
    readonly cardTypeCode?: number;
  } | null;
  readonly isActivationPossible?: boolean;
  readonly canBlockCard?: boolean;
  readonly canUnblockCard?: boolean;
  /** The date on which a blocked card is closed permanently. */
  readonly hardBlockDate?: { readonly epochMilli: number } | null;
  readonly isShowPinAllowed?: boolean;
  /** Whether the app may show the card number. */
  readonly showCardSecrets?: boolean;
  readonly mobilePaymentEligibility?: MobilePaymentEligibility | `${MobilePaymentEligibility}` | null;
  /** Apple's id for the card; null if it is in no wallet. */
  readonly applePrimaryAccountIdentifier?: string | null;
  readonly appleProvisionedDevices?: readonly ProvisionedDevice[] | null;
  readonly googleProvisionedDevices?: readonly { readonly deviceName: string }[] | null;
  readonly cardNetworkGoogle?: string;
  readonly tokenServiceProviderGoogle?: string;
  readonly bankName?: string;
  /** Set by the store: true if the card's details were loaded, false if it comes only from the list. */
  readonly hasDetails?: boolean;
}

/** A card that may be added to Apple Pay. */
export interface ApplePayEligibleCard {
  /** The card's id. */
  readonly logId: string;
  /** Null if the card is in no wallet. */
  readonly primaryAccountIdentifier: string | null;
  readonly maskedPanNumber: string;
  readonly account?: CardAccount | null;
  readonly cardProductName: string;
  readonly cardArtKey: string;
  readonly isCardArtAvailable: boolean;
  readonly cardHolderName: string;
  readonly paymentNetwork: string;
  readonly cardType: PaymentCardType | `${PaymentCardType}`;
}

// --- What the bank answers about cards -------------------------------------------------------------------------------

export interface CardArtResponse {
  /** The picture as a data URL. */
  readonly cardArt: string;
  /** The colour for texts on the picture, such as "LIGHT". */
  readonly textColor?: string | null;
}

/** A setting of the bank for a card product, usually a link; "#" if there is none. */
export interface CardProperty {
  readonly key: string;
  readonly value: string;
}

export interface ProvisionedDevicesResponse {
  readonly appleProvisionedDevices: readonly ProvisionedDevice[];
  readonly applePrimaryAccountIdentifier?: string | null;
}

export interface RemoveProvisionedDeviceRequest {
  readonly cardId: string;
  readonly tokenId: string;
}

/** The phone's certificates from its wallet. The bank needs them to prepare the card for this phone. */
export interface PrepareProvisioningRequest {
  readonly cardId: string;
  readonly leafCert: string;
  readonly subCACert: string;
  readonly nonce: string;
  readonly nonceSignature: string;
}

/** The prepared card, which is passed to the wallet unchanged. */
export interface PrepareProvisioningResponse {
  readonly activationData?: string;
  readonly encryptedPassData?: string;
  readonly ephemeralPublicKey?: string;
}

/** Whether the card was blocked or unblocked so recently that it can't be changed again yet. */
export interface CooldownResponse {
  readonly isInCoolDown?: boolean;
}

export interface CardBenefit {
  readonly name: string;
  readonly url: string;
}

// --- Cards in the store: the page's route brings it by `provideCardData()` -------------------------------------------

export type BlockOperation = 'block' | 'unblock';

interface CardId {
  cardId: string;
}
interface Failure {
  error: unknown;
}
/** The page that sent the request shows the error itself. */
const shownByPage = { showNotification: false };

export const PaymentCardActions = {
  getPaymentCardsRequest: createAction('[PaymentCards] Request'),
  getPaymentCardsResponse: createAction(
    '[PaymentCards] Response',
    props<{ paymentCards: readonly (Omit<PaymentCard, 'id'> & { readonly id?: string })[] }>(),
  ),
  getPaymentCardsFailed: createErrorAction('[PaymentCards] Response Failed', errorProps<Failure>(), shownByPage),

  /** Loads a picture that isn't for a card in the store, or tries again. All others are loaded automatically. */
  getPaymentCardArtRequest: createAction('[PaymentCardArt] Request', props<{ cardArtKey: string }>()),
  getPaymentCardArtResponse: createAction(
    '[PaymentCardArt] Response',
    props<{ cardArtKey: string; cardArtResponse: CardArtResponse }>(),
  ),
  getPaymentCardArtFailed: createErrorAction(
    '[PaymentCardArt] Response Failed',
    errorProps<Failure & { cardArtKey: string }>(),
    shownByPage,
  ),

  getPaymentCardRequest: createAction('[PaymentCard] Request', props<CardId>()),
  getPaymentCardResponse: createAction('[PaymentCard] Response', props<CardId & { paymentCard?: PaymentCard }>()),
  getPaymentCardFailed: createErrorAction('[PaymentCard] Response Failed', errorProps<CardId & Failure>(), shownByPage),

  /** Starts blocking or unblocking a card. The store then asks the customer, sends the change and shows the outcome. */
  isInCooldownRequest: createAction(
    '[PaymentCard] Is In Cooldown Card Request',
    props<CardId & { operation: BlockOperation }>(),
  ),
  isInCooldownResponse: createAction(
    '[PaymentCard] Is In Cooldown Card Response',
    props<CardId & { operation: BlockOperation; cooldownResponse: CooldownResponse }>(),
  ),
  isInBlockCooldownFailed: createErrorAction(
    '[PaymentCard] Is In Block Cooldown Card Failed',
    errorProps<CardId & Failure>(),
    shownByPage,
  ),
  isInUnblockCooldownFailed: createErrorAction(
    '[PaymentCard] Is In Unblock Cooldown Card Failed',
    errorProps<CardId & Failure>(),
    shownByPage,
  ),
  blockCardRequest: createAction('[PaymentCard] Block Card Request', props<CardId>()),
  blockCardResponse: createAction('[PaymentCard] Block Card Response', props<CardId>()),
  blockCardFailed: createErrorAction('[PaymentCard] Block Card Failed', errorProps<CardId & Failure>(), shownByPage),
  unblockCardRequest: createAction('[PaymentCard] Unblock Card Request', props<CardId>()),
  unblockCardResponse: createAction('[PaymentCard] Unblock Card Response', props<CardId>()),
  unblockCardFailed: createErrorAction(
    '[PaymentCard] Unblock Card Failed',
    errorProps<CardId & Failure>(),
    shownByPage,
  ),

  getProvisionedDevicesRequest: createAction('[PaymentCard] Get provisioned devices', props<CardId>()),
  getProvisionedDevicesResponse: createAction(
    '[PaymentCard] Get provisioned devices response',
    props<CardId & { provisionedDevicesResponse: ProvisionedDevicesResponse }>(),
  ),
  getProvisionedDevicesFailed: createErrorAction(
    '[PaymentCard] Get provisioned devices failed',
    errorProps<Failure>(),
    shownByPage,
  ),
  removeProvisionedDeviceRequest: createAction(
    '[PaymentCard] Delete provisioned device request',
    props<RemoveProvisionedDeviceRequest>(),
  ),
  removeProvisionedDeviceSuccess: createAction(
    '[PaymentCard] Delete provisioned device success',
    props<RemoveProvisionedDeviceRequest>(),
  ),
  removeProvisionedDeviceFailed: createErrorAction(
    '[PaymentCard] Delete provisioned device failure',
    errorProps<Failure>(),
    shownByPage,
  ),
  resetProvisionedDeviceFailedErrorState: createAction('[PaymentCard] Reset provisioned device error state'),
};

export const ActivateCardActions = {
  openActivateCardModal: createAction('[PaymentCard] Open Activate Card Modal', props<{ selectedCardId: string }>()),
  activatePaymentCard: createAction('[PaymentCard] Activate', props<{ selectedCardId: string }>()),
  activatePaymentCardSuccess: createAction('[PaymentCard] Activate Success', props<{ selectedCardId: string }>()),
  cardAlreadyActivated: createAction('[paymentCard] already activated', props<{ selectedCardId: string }>()),
  activatePaymentCardFailed: createErrorAction(
    '[PaymentCard] Activate Failed',
    errorProps<Failure & { selectedCardId: string }>(),
    shownByPage,
  ),
};

export const CardBenefitsActions = {
  getCardBenefitsRequest: createAction('[CardBenefits] Request', props<{ logId: string }>()),
  getCardBenefitsSuccess: createAction(
    '[CardBenefits] Success',
    props<{ logId: string; cardBenefits: readonly CardBenefit[] }>(),
  ),
  getCardBenefitsFailed: createErrorAction(
    '[CardBenefits] Failed',
    errorProps<Failure & { logId: string }>(),
    shownByPage,
  ),
};

/** Actions that leave a card's page. */
export const MicroNavigationActions = {
  navigateBack: createAction('[Micro Navigation] Navigate Back'),
  popRoute: createAction('[Micro Navigation] Pop Route'),
};

export interface CardArt {
  readonly cardArt: string | null;
  readonly textColor: string | null;
  readonly isLoading: boolean;
  readonly error: unknown;
}

export interface CardRead {
  readonly isLoading: boolean;
  readonly error: unknown;
}

export interface PaymentCardsState {
  /** All cards by their ids. */
  readonly paymentCards: Readonly<Record<string, PaymentCard>>;
  /** The ids in the order of the bank's list, followed by cards that were opened by their address. */
  readonly order: readonly string[];
  /** False until the list is loaded; until then the store may have cards that were opened by their address. */
  readonly isListed: boolean;
  /** True while the list of cards loads. */
  readonly loadingPaymentCards: boolean;
  readonly errorPaymentCards: unknown;
  /** The state of the newest request for a card's details, by the card's id. */
  readonly reads: Readonly<Record<string, CardRead>>;
  /** Pictures by their keys. */
  readonly cardArts: Readonly<Record<string, CardArt>>;
  /** The ids of the cards that the customer is blocking or unblocking. */
  readonly blockingOrUnblockingPaymentCard: readonly string[];
  readonly isLoadingProvisionedDevices: boolean;
  readonly errorProvisionedDevices: unknown;
  readonly errorRemoveProvisionedDevice: unknown;
}

export interface ActivateCardState {
  readonly selectedCardId: string | null;
  readonly activationComplete: boolean;
  readonly loadingActivation: boolean;
  readonly error: unknown;
}

export interface CardBenefitsState {
  /** Benefits by the id of their card. */
  readonly cardBenefits: Readonly<Record<string, readonly CardBenefit[]>>;
}

interface MicroState {
  readonly paymentCards?: PaymentCardsState;
  readonly activateCard?: ActivateCardState;
  readonly cardBenefits?: CardBenefitsState;
}

const selectMicro = createFeatureSelector<MicroState | undefined>(microKey);
const selectPaymentCards = createSelector(selectMicro, (micro) => micro?.paymentCards);
const selectActivation = createSelector(selectMicro, (micro) => micro?.activateCard);
const selectBenefits = createSelector(selectMicro, (micro) => micro?.cardBenefits);

/** Returns one of the customer's cards; undefined until it is loaded. */
const selectPaymentCardById = (cardId: string) =>
  createSelector(selectPaymentCards, (state): PaymentCard | undefined => state?.paymentCards[cardId]);
export { selectPaymentCardById as getPaymentCardById };

const isLoadingPaymentCards = createSelector(selectPaymentCards, (state) => !!state?.loadingPaymentCards);
const getPaymentCardsError = createSelector(selectPaymentCards, (state) => state?.errorPaymentCards ?? null);
const cardArts = createSelector(selectPaymentCards, (state) => state?.cardArts ?? {});

export const PaymentCardSelectors = {
  getPaymentCards: createSelector(selectPaymentCards, (state) =>
    (state?.order ?? []).flatMap((id) => state?.paymentCards[id] ?? []),
  ),
  /** Whether `getPaymentCards` returns all cards, and not only those that were opened by their address. */
  arePaymentCardsListed: createSelector(selectPaymentCards, (state) => !!state?.isListed),
  getPaymentCardsFromState: createSelector(selectPaymentCards, (state) => state?.paymentCards),
  isLoadingPaymentCards,
  isLoadingPaymentCard: (cardId: string) =>
    createSelector(selectPaymentCards, (state) => !!state?.reads[cardId]?.isLoading),
  getPaymentCardsError,
  getPaymentCardError: (cardId: string) =>
    createSelector(selectPaymentCards, (state) => state?.reads[cardId]?.error ?? null),
  cardArts,
  getPaymentCardArt: (cardArtKey: string) => createSelector(cardArts, (arts) => arts[cardArtKey]?.cardArt),
  getPaymentCardArtLoading: (cardArtKey: string) => createSelector(cardArts, (arts) => arts[cardArtKey]?.isLoading),
  getPaymentCardArtError: (cardArtKey: string) => createSelector(cardArts, (arts) => arts[cardArtKey]?.error),
  getPaymentCardArtAnyLoading: createSelector(cardArts, (arts) =>
    Object.values(arts).some(({ isLoading }) => isLoading),
  ),
  isBlockingOrUnblockingPaymentCard: (cardId: string) =>
    createSelector(selectPaymentCards, (state) => !!state?.blockingOrUnblockingPaymentCard.includes(cardId)),
  isLoadingProvisionedDevices: createSelector(selectPaymentCards, (state) => !!state?.isLoadingProvisionedDevices),
  getProvisionedDevicesError: createSelector(selectPaymentCards, (state) => state?.errorProvisionedDevices ?? null),
  getRemoveProvisionedDeviceError: createSelector(
    selectPaymentCards,
    (state) => state?.errorRemoveProvisionedDevice ?? null,
  ),
};

export const ActivateCardSelectors = {
  isLoadingActivation: createSelector(selectActivation, (state) => !!state?.loadingActivation),
  getActivationError: createSelector(selectActivation, (state) => state?.error ?? null),
  isActivationComplete: createSelector(selectActivation, (state) => !!state?.activationComplete),
};

export const CardBenefitsSelectors = {
  /** Undefined until the card's benefits are loaded. */
  getCardBenefits: (cardId: string) => createSelector(selectBenefits, (state) => state?.cardBenefits[cardId]),
};
