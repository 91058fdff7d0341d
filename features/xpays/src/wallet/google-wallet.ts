import type { XpaysPlugin } from '@tx-q7700/corvelle-sdk';

/** A card as the wallet holds it. */
export interface WalletToken {
  /** A card network of `TapAndPayConstants`. */
  readonly cardNetwork: number;
  readonly fpanLastFour: string;
  readonly tokenReferenceId: string;
}

/** How the wallet is asked for a card; network and provider by the names of their constants. */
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
  /** The card, encrypted by its provider for the wallet alone. */
  readonly opaquePaymentCard: string;
  /** What the wallet calls the card. */
  readonly displayName: string;
}

/** What the app relies on of the phone's wallet. */
export interface GoogleWallet extends XpaysPlugin {
  getActiveWalletId(): Promise<{ walletId: string }>;
  listTokens(): Promise<{ tokens: readonly WalletToken[] }>;
  isTokenized(request: WalletCard): Promise<{ isTokenized: boolean }>;
  /** A token state of `TapAndPayConstants`. */
  getTokenStatus(request: TokenReference): Promise<{ tokenState: number }>;
  pushTokenize(request: PushTokenizeRequest): Promise<unknown>;
  requestDeleteToken(request: TokenReference): Promise<unknown>;
}
