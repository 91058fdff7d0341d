import type { XpaysPlugin } from '@tx-q7700/corvelle-sdk';

/** A card in the wallet. */
export interface WalletToken {
  /** One of the `CARD_NETWORK_…` numbers in `TapAndPayConstants`. */
  readonly cardNetwork: number;
  readonly fpanLastFour: string;
  readonly tokenReferenceId: string;
}

/** Identifies a card in requests to the wallet. Network and provider are names such as "CARD_NETWORK_VISA". */
export interface WalletCard {
  readonly cardNetwork: string;
  readonly tokenServiceProvider: string;
  readonly cardLastDigits: number;
}

export interface TokenReference {
  readonly tokenReferenceId: string;
  readonly tokenServiceProvider: string;
}

export interface PushTokenizeRequest extends WalletCard {
  /** The card's data, encrypted so that only the wallet can read it. */
  readonly opaquePaymentCard: string;
  /** The card's name in the wallet. */
  readonly displayName: string;
}

/** The functions of the phone's wallet that the app uses. */
export interface GoogleWallet extends XpaysPlugin {
  getActiveWalletId(): Promise<{ walletId: string }>;
  listTokens(): Promise<{ tokens: readonly WalletToken[] }>;
  isTokenized(request: WalletCard): Promise<{ isTokenized: boolean }>;
  /** Returns one of the `TOKEN_STATE_…` numbers in `TapAndPayConstants`. */
  getTokenStatus(request: TokenReference): Promise<{ tokenState: number }>;
  pushTokenize(request: PushTokenizeRequest): Promise<unknown>;
  requestDeleteToken(request: TokenReference): Promise<unknown>;
}
