import { inject, InjectionToken } from '@angular/core';
import { Platform } from '@ionic/angular';
import { Capacitor, registerPlugin } from '@capacitor/core';
import { ENVIRONMENT } from '../../core/contract';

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

/**
 * Missing where there is no such wallet. In a record: a native plugin answers to every member name, also to those by
 * which promises and injectors ask.
 */
export const ApplePayPluginToken = new InjectionToken<(() => Promise<{ plugin: ApplePayPlugin }>) | undefined>(
  'ApplePayPluginToken',
  {
    providedIn: 'root',
    factory: () => {
      if (inject(ENVIRONMENT).stubbedData)
        return () => import('./mock-apple-pay-plugin').then((m) => ({ plugin: m.mockApplePayPlugin }));
      if (!inject(Platform).is('ios') || !Capacitor.isPluginAvailable('ApplePay')) return undefined;
      const wallet = { plugin: registerPlugin<ApplePayPlugin>('ApplePay') };
      return () => Promise.resolve(wallet);
    },
  },
);
