/** In pixels of the window, as texts. */
export interface ButtonPlacement {
  readonly x: string;
  readonly y: string;
  readonly width: string;
  readonly height: string;
  readonly disabled: boolean;
}

/** What the wallet says of this phone, for the bank to prepare a card for it. */
export interface WalletCertificates {
  readonly leafCert: string;
  readonly subCACert: string;
  readonly nonce: string;
  readonly nonceSignature: string;
}
type UnlessCancelled<Answer> = Partial<Answer> & { readonly cancelledByUser?: boolean };

/** The phone's wallet. */
export interface ApplePayPlugin {
  isApplePaySupportedOnDevice(): Promise<{ applePaySupport: boolean }>;
  canAddCard(card: { primaryAccountIdentifier: string | null }): Promise<{ canAdd: boolean }>;
  /** Lays the wallet's own button over the page; the status is the name of an `AddToWalletButtonStatus`. */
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
