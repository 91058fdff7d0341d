/*
 * Imitates the wallet's plugin with a list of tokens in memory. Adding and deleting both replace
 * that list through `change`, which then informs the listeners, so the app sees the same sequence
 * of call and event for both. Whether an account is refused depends only on its identifier, which
 * comes from the mock scenarios.
 */
import type { PluginListenerHandle } from '@capacitor/core';
import type { GoogleWallet, PushTokenizeRequest, TokenReference, WalletCard, WalletToken } from './google-wallet';
import { primaryAccountIdentifiersForErrorTestingFromKey } from './mock-scenarios';
import { GooglePayCardNetwork, TapAndPayConstants, TapAndPayErrorCode } from './tap-and-pay';

/** Accounts that the wallet refuses, and the errors that it returns for them. */
const refusals: Readonly<Record<string, unknown>> = {
  [primaryAccountIdentifiersForErrorTestingFromKey('XPAY_USER_CANCEL_WHEN_PREPARE_PROVISION')]: 'CANCELLED',
  [primaryAccountIdentifiersForErrorTestingFromKey('XPAY_FAIL_WHEN_COMPLETING_PROVISIONING')]:
    TapAndPayErrorCode.TAP_AND_PAY_ATTESTATION_ERROR,
  [primaryAccountIdentifiersForErrorTestingFromKey('XPAY_FAIL_WHEN_PROVISIONING_ABORTED')]:
    TapAndPayErrorCode.TAP_AND_PAY_UNAVAILABLE,
};

/** A wallet in memory. It is empty again after a restart of the app. */
class MockWallet {
  readonly deviceId = 'mock-device';
  walletId = 'mock-wallet';
  tokens: readonly WalletToken[] = [];
  readonly listeners = new Set<() => void>();

  change(tokens: readonly WalletToken[]): void {
    // The list is replaced before the listeners run, so a listener that reads the tokens gets the
    // new ones. Lists handed out earlier stay as they were.
    this.tokens = tokens;
    this.listeners.forEach((listener) => listener());
  }
}

/**
 * Replaces the phone's wallet in mock mode. Like the real one, it rejects with a plain status code instead of an
 * `Error`.
 */
export class MockXpaysPlugin implements GoogleWallet {
  private readonly wallet = new MockWallet();

  async getEnvironment() {
    return { environment: 'DEV' };
  }

  async getDeviceId() {
    return { deviceId: this.wallet.deviceId };
  }

  async getActiveWalletId() {
    return { walletId: this.wallet.walletId };
  }

  async getActiveWalletIdFailed(): Promise<never> {
    throw TapAndPayErrorCode.TAP_AND_PAY_NO_ACTIVE_WALLET;
  }

  async createWallet() {
    this.wallet.walletId = 'mock-wallet';
  }

  async listTokens() {
    return { tokens: this.wallet.tokens };
  }

  async getListTokens() {
    return { listTokens: this.wallet.tokens };
  }

  async isTokenized(card: WalletCard) {
    return { isTokenized: this.wallet.tokens.some((token) => isSameCard(token, card)) };
  }

  /**
   * An unknown id is a normal answer here, `TOKEN_STATE_UNTOKENIZED`, while `requestDeleteToken`
   * rejects it.
   */
  async getTokenStatus({ tokenReferenceId }: TokenReference) {
    const isKnown = this.wallet.tokens.some((token) => token.tokenReferenceId === tokenReferenceId);
    const { TOKEN_STATE_ACTIVE, TOKEN_STATE_UNTOKENIZED } = TapAndPayConstants;
    return { tokenState: isKnown ? TOKEN_STATE_ACTIVE : TOKEN_STATE_UNTOKENIZED };
  }

  async pushTokenize(request: PushTokenizeRequest) {
    // The mock expects a plain account identifier in this field. For example,
    // "pai-user-cancel-when-prepare" rejects with "CANCELLED"; an identifier without an entry is
    // accepted.
    const refusal = refusals[request.opaquePaymentCard];
    if (refusal) throw refusal;
    const token = { ...tokenOf(request), tokenReferenceId: crypto.randomUUID() };
    // Adding a card again replaces its token instead of duplicating it. The new token has a new
    // id, so the old id is no longer found.
    this.wallet.change([...this.wallet.tokens.filter((other) => !isSameCard(other, request)), token]);
  }

  async requestDeleteToken({ tokenReferenceId }: TokenReference) {
    const others = this.wallet.tokens.filter((token) => token.tokenReferenceId !== tokenReferenceId);
    // Equal lengths mean that no token had this id. Throwing before `change` keeps the listeners
    // quiet.
    if (others.length === this.wallet.tokens.length) throw TapAndPayErrorCode.TAP_AND_PAY_TOKEN_NOT_FOUND;
    this.wallet.change(others);
  }

  async addListener(eventName: string, callback: () => void): Promise<PluginListenerHandle> {
    if (eventName !== 'onDataChanged') return undefined as never;
    // A new function for each call keeps registrations apart. The set would merge the same
    // callback added twice, and removing one would end both.
    const listener = () => callback();
    this.wallet.listeners.add(listener);
    return { remove: async () => void this.wallet.listeners.delete(listener) };
  }

  async isGooglePayAvailableOnDevice() {
    return { googlePayAvailable: true };
  }
}

function tokenOf({ cardNetwork, cardLastDigits }: WalletCard) {
  return {
    cardNetwork: GooglePayCardNetwork[cardNetwork as keyof typeof GooglePayCardNetwork],
    fpanLastFour: String(cardLastDigits).padStart(4, '0'),
  };
}

/**
 * The provider is not compared. Digits are padded first, so a card with 42 matches a token with
 * "0042".
 */
function isSameCard(token: WalletToken, card: WalletCard): boolean {
  const { cardNetwork, fpanLastFour } = tokenOf(card);
  return token.cardNetwork === cardNetwork && token.fpanLastFour === fpanLastFour;
}
