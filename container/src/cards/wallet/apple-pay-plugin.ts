/** The position and size in the window, in pixels as texts. */
export interface ButtonPlacement {
  readonly x: string;
  readonly y: string;
  readonly width: string;
  readonly height: string;
  readonly disabled: boolean;
}

/** The phone's certificates. The bank needs them to prepare a card for this phone. */
export interface WalletCertificates {
  readonly leafCert: string;
  readonly subCACert: string;
  readonly nonce: string;
  readonly nonceSignature: string;
}
type UnlessCancelled<Answer> = Partial<Answer> & { readonly cancelledByUser?: boolean };

/** Apple's wallet on the phone. */
export interface ApplePayPlugin {
  isApplePaySupportedOnDevice(): Promise<{ applePaySupport: boolean }>;
  canAddCard(card: { primaryAccountIdentifier: string | null }): Promise<{ canAdd: boolean }>;
  /** Draws the wallet's own button above the page. The status is the name of an `AddToWalletButtonStatus`. */
  showAddToAppleWalletButton(placement: ButtonPlacement): Promise<{ addToAppleWalletButtonStatus: string }>;
  /** Resolves when that button is pressed. */
  detectAddToAppleWalletButton(): Promise<unknown>;
  removeAddToAppleWalletButton(): Promise<void>;
  prepareProvisionCardWithConfiguration(configuration: {
    primaryAccountIdentifier: string | null;
    cardholderName?: string;
    primaryAccountSuffix: string;
    localizedDescription?: string;
    paymentNetwork?: string;
  }): Promise<UnlessCancelled<WalletCertificates>>;
  startProvisionCardWithData(data: {
    logId: string;
    activationData?: string;
    encryptedPassData?: string;
    ephemeralPublicKey?: string;
  }): Promise<UnlessCancelled<{ primaryAccountIdentifier: string }>>;
  addListener(event: string, handler: (data: unknown) => void): Promise<unknown>;
}
