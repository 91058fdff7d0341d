import { bank } from '@tx-q7700/config/bank';
import { customerOf, findAccount } from '@tx-q7700/corvelle-sdk/mock';
import { mockState } from '../../../mock/contract';
import type { ApplePayEligibleCard, CardStatus, PaymentCard, ProvisionedDevice } from '../contract';
import { mockCardBehaviourSets, mockCardIds, walletTestAccountIdentifiers } from './card-ids';

type MockCard = Omit<PaymentCard, 'cardStatus' | 'account' | 'cardHolderName'> & {
  cardStatus: `${CardStatus}`;
  /** The account that the card uses. If it is missing, the card uses a shadow account of the budget account. */
  draws?: 'salary';
};

const ids = mockCardIds;
const sets: Readonly<Record<keyof typeof mockCardBehaviourSets, readonly string[]>> = mockCardBehaviourSets;
const HOUR = 3_600_000;

const walletAccount = { regNo: '7170', accountNo: '8877662', name: 'Fælleskonto' };

/** The key of a card's picture. The app sends it back unchanged. */
const mockCardArtKey = (productNumber: number): string =>
  btoa(JSON.stringify({ plasticType: 'STD', productNumber, expiryDate: '2029-03-31' })).replace(/=+$/, '');

const products = {
  visaBasis: { cardType: 'VISA_DEBIT', cardTypeText: 'Visa Debit', cardProductName: 'Visa Basis', productNumber: 210 },
  visaDankort: {
    cardType: 'VISA_DANKORT',
    cardTypeText: 'Visa/Dankort',
    cardProductName: 'Visa/Dankort',
    productNumber: 110,
  },
  mastercard: {
    cardType: 'MASTERCARD',
    cardTypeText: 'Mastercard',
    cardProductName: 'Mastercard Guld',
    productNumber: 540,
  },
  mastercardDankort: {
    cardType: 'MASTERCARD_DANKORT',
    cardTypeText: 'Mastercard/Dankort',
    cardProductName: 'Hverdagskort',
    productNumber: 320,
  },
} satisfies Record<string, Partial<PaymentCard>>;

const card = (
  id: string,
  lastDigits: string,
  product: keyof typeof products = 'visaBasis',
  own: Partial<MockCard> = {},
): MockCard => ({
  id,
  ...products[product],
  cardStatus: 'ACTIVE',
  maskedPanNumber: `XXXX XXXX XXXX ${lastDigits}`,
  panId: `pan-${id}`,
  paymentNetwork: product.startsWith('visa') ? 'VISA' : 'MASTERCARD',
  expiryDate: '2029-03-31',
  cardArtKey: mockCardArtKey(products[product].productNumber),
  ...own,
});

const createCards = (): MockCard[] => [
  card(ids.INITIALLY_ACTIVE, '4410', 'mastercardDankort', {
    draws: 'salary',
    dualCardInfo: {
      maskedPanNumber: 'XXXX XXXX XXXX 7023',
      panId: `pan-${ids.INITIALLY_ACTIVE}-dankort`,
      cardTypeCode: 2,
    },
  }),
  card('ABC0005QAZ', '9035', 'mastercard', { cardStatus: 'ACTIVATE', draws: 'salary' }),
  card(ids.INITIALLY_BLOCKED, '2207', 'visaDankort', { cardStatus: 'BLOCKED' }),
  card(ids.PINBLOCKED, '6114', 'visaDankort', { cardStatus: 'PINBLOCKED' }),
  card(ids.FAIL_WHEN_BLOCK, '3308'),
  card(ids.FAIL_WHEN_UNBLOCK, '5519', 'visaBasis', { cardStatus: 'BLOCKED' }),
  card(ids.UNBLOCK_ONLY_BY_PHONE, '8821', 'mastercard', { cardStatus: 'BLOCKED' }),
  card('ABC0006QAZ', '1290', 'mastercard', { cardStatus: 'ORDERED' }),
  card(ids.APPLE_PAY_NOT_ELIGBLE, '4472', 'visaDankort'),
  card(ids.APPLE_PAY_POTENTIALLY_ELIGBLE, '6630'),
  card(ids.APPLE_PAY_ELIGBLE_NO_DEVICES, '1118'),
  card(ids.APPLE_PAY_ELIGBLE_ONE_DEVICE, '2229', 'visaDankort'),
  card(ids.APPLE_PAY_ELIGBLE_SOME_DEVICES, '2229'),
  card(ids.APPLE_PAY_ELIGBLE_ONE_DEVICE_WATCH, '7741'),
  card(ids.APPLE_PAY_FAIL_WHEN_PREPARE_PROVISION, '2229'),
  card(ids.APPLE_PAY_USER_CANCEL_WHEN_PREPARE_PROVISION, '9906'),
  card(ids.APPLE_PAY_FAIL_WHEN_COMPLETING_PROVISIONING, '2229'),
  card(ids.APPLE_PAY_FAIL_WHEN_PROVISIONING_ABORTED, '2229'),
];

const phone: ProvisionedDevice = { deviceName: 'Karlas telefon', tokenId: 'token-phone' };
const tablet: ProvisionedDevice = { deviceName: 'Karlas tablet', tokenId: 'token-tablet' };
const watch: ProvisionedDevice = { deviceName: 'Karlas ur', tokenId: 'token-watch' };
/** The device that the app runs on. */
const thisDevice: ProvisionedDevice = { deviceName: 'Denne telefon', tokenId: 'token-this-device' };

/** The customer's cards in mock mode, with all changes by blocking, activating and the wallet. */
class PaymentCardMockStore {
  private readonly records = createCards();
  private readonly devices = new Map<string, readonly ProvisionedDevice[]>([
    [ids.APPLE_PAY_ELIGBLE_ONE_DEVICE, [phone]],
    [ids.APPLE_PAY_ELIGBLE_SOME_DEVICES, [phone, tablet, watch]],
    [ids.APPLE_PAY_ELIGBLE_ONE_DEVICE_WATCH, [watch]],
  ]);
  private readonly accountIdentifiers = new Map<string, string>([
    [ids.APPLE_PAY_ELIGBLE_ONE_DEVICE, 'apec2-pai'],
    [ids.APPLE_PAY_ELIGBLE_SOME_DEVICES, 'apec3-pai'],
    [ids.APPLE_PAY_ELIGBLE_ONE_DEVICE_WATCH, 'apec4-pai'],
    ...Object.keys(walletTestAccountIdentifiers).map(
      (key) => [ids[key as keyof typeof ids], this.primaryAccountIdentifiersForErrorTestingFromKey(key)] as const,
    ),
  ]);

  constructor(private readonly visit?: object) {}

  /** Reads the accounts each time, because the customer may have renamed them. */
  get cards(): (Omit<MockCard, 'draws'> & Pick<PaymentCard, 'account' | 'cardHolderName'>)[] {
    const { name: cardHolderName, accounts } = customerOf(this.visit);
    return this.records.map(({ draws, ...card }) => {
      const ofWallet = mockEligibleCards.find(({ logId }) => logId === card.id)?.account;
      const [salary, budget] = accounts;
      const { main, part } = findAccount(
        this.visit,
        draws ? salary.publicId : (budget.shadowAccounts[0] ?? budget).publicId,
      );
      const { regNo = '', accountNo = '', name = '' } = main ?? {};
      return {
        ...card,
        cardHolderName,
        account: ofWallet ?? { regNo, accountNo, name, shadowAccountName: part?.name },
      };
    });
  }

  /** Returns the card with its details; undefined for an unknown id. */
  getCard(cardId: string): PaymentCard | undefined {
    const found = this.cards.find(({ id }) => id === cardId);
    if (!found) return undefined;
    const { cardStatus } = found;
    const mayChange = sets.allowBlockUnblock.includes(cardId);
    return {
      ...found,
      canBlockCard: cardStatus === 'ACTIVE' && mayChange,
      canUnblockCard: cardStatus === 'BLOCKED' && mayChange,
      hardBlockDate: { epochMilli: Math.floor((Date.now() + 14 * 24 * HOUR) / HOUR) * HOUR },
      isActivationPossible: cardStatus === 'ACTIVATE',
      isShowPinAllowed: cardStatus === 'ACTIVE',
      showCardSecrets: cardStatus === 'ACTIVE',
      mobilePaymentEligibility: this.eligibilityOf(cardId),
      ...this.getProvisionedDevices(cardId),
      ...(sets.eligibleForApplePay.includes(cardId) && {
        bankName: bank.name,
        cardNetworkGoogle: `CARD_NETWORK_${found.paymentNetwork}`,
        tokenServiceProviderGoogle: `TOKEN_PROVIDER_${found.paymentNetwork}`,
        googleProvisionedDevices: cardId === ids.APPLE_PAY_ELIGBLE_ONE_DEVICE ? [{ deviceName: 'Karlas tablet' }] : [],
      }),
    };
  }

  setCardStatus(cardId: string, status: `${CardStatus}`): void {
    const found = this.records.find(({ id }) => id === cardId);
    if (found) found.cardStatus = status;
  }

  getProvisionedDevices(cardId: string) {
    return {
      appleProvisionedDevices: this.devices.get(cardId) ?? [],
      applePrimaryAccountIdentifier: this.accountIdentifiers.get(cardId) ?? null,
    };
  }

  removeProvisionedDevice(cardId: string, tokenId: string): void {
    const { appleProvisionedDevices } = this.getProvisionedDevices(cardId);
    this.devices.set(
      cardId,
      appleProvisionedDevices.filter((device) => device.tokenId !== tokenId),
    );
  }

  /** Adds a prepared card to the wallet of this device, except for cards whose scenario is a failure. */
  provision(cardId: string): void {
    if (this.isCardIdForCompletingProvisioningError(cardId) || this.isCardProvisioningAbortedCardId(cardId)) return;
    this.setProvisionedDeviceStatus(cardId, true);
  }

  /** Adds the card to the wallet of this device, or removes it. */
  setProvisionedDeviceStatus(cardId: string, provisioned: boolean): void {
    this.removeProvisionedDevice(cardId, thisDevice.tokenId);
    if (!provisioned) return;
    this.devices.set(cardId, [thisDevice, ...this.getProvisionedDevices(cardId).appleProvisionedDevices]);
    if (!this.accountIdentifiers.has(cardId)) this.accountIdentifiers.set(cardId, 'somePAI');
  }

  /** `key` is the name of the scenario. */
  primaryAccountIdentifiersForErrorTestingFromKey(key: string): string {
    return walletTestAccountIdentifiers[key] ?? '';
  }

  getCardIdByPrimaryAccountIdentifier(identifier: string): string | undefined {
    return [...this.accountIdentifiers].find(([, known]) => known === identifier)?.[0];
  }

  isCardIdForPrepareProvisioningError(cardId: string): boolean {
    return cardId === ids.APPLE_PAY_FAIL_WHEN_PREPARE_PROVISION;
  }

  isCardIdForPrepareProvisioningCancelledByUser(cardId: string): boolean {
    return cardId === ids.APPLE_PAY_USER_CANCEL_WHEN_PREPARE_PROVISION;
  }

  isCardIdForCompletingProvisioningError(cardId: string): boolean {
    return cardId === ids.APPLE_PAY_FAIL_WHEN_COMPLETING_PROVISIONING;
  }

  isCardProvisioningAbortedCardId(cardId: string): boolean {
    return cardId === ids.APPLE_PAY_FAIL_WHEN_PROVISIONING_ABORTED;
  }

  private eligibilityOf(cardId: string): PaymentCard['mobilePaymentEligibility'] {
    if (sets.eligibleForApplePay.includes(cardId)) return 'ELIGIBLE';
    return sets.potentiallyEligibleForApplePay.includes(cardId) ? 'POTENTIALLY_ELIGIBLE' : 'NOT_ELIGIBLE';
  }
}

export const mockCards = mockState((info) => new PaymentCardMockStore(info));

const eligible = (
  logId: string,
  own: Partial<ApplePayEligibleCard> & Pick<ApplePayEligibleCard, 'cardType'>,
): ApplePayEligibleCard => ({
  logId,
  primaryAccountIdentifier: null,
  maskedPanNumber: 'XXXX XXXX XXXX 2229',
  account: walletAccount,
  cardProductName: 'Visa Basis',
  cardArtKey: '',
  isCardArtAvailable: !!own.cardArtKey,
  cardHolderName: 'Karla Vestermark',
  paymentNetwork: 'VISA',
  ...own,
});

export const mockEligibleCards: readonly ApplePayEligibleCard[] = [
  eligible(ids.APPLE_PAY_ELIGBLE_NO_DEVICES, {
    cardType: 'VISA_CREDIT',
    maskedPanNumber: 'XXXX XXXX XXXX 1118',
    account: { regNo: '7170', accountNo: '33224411', name: 'Lønkonto' },
    cardArtKey: mockCardArtKey(210),
  }),
  eligible(ids.APPLE_PAY_ELIGBLE_ONE_DEVICE, {
    cardType: 'VISA_DANKORT',
    cardProductName: 'Visa Dankort',
    primaryAccountIdentifier: 'apec2-pai',
  }),
  eligible(ids.APPLE_PAY_ELIGBLE_SOME_DEVICES, { cardType: 'VISA_DEBIT', cardArtKey: mockCardArtKey(210) }),
  eligible(ids.APPLE_PAY_FAIL_WHEN_PREPARE_PROVISION, { cardType: 'VISA_DEBIT' }),
  eligible(ids.APPLE_PAY_FAIL_WHEN_COMPLETING_PROVISIONING, { cardType: 'VISA_DEBIT' }),
  eligible(ids.APPLE_PAY_FAIL_WHEN_PROVISIONING_ABORTED, { cardType: 'VISA_DEBIT' }),
];
