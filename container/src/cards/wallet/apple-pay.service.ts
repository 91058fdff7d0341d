/*
 * Wraps the wallet plugin so that pages get plain answers and outcomes instead of plugin errors.
 * Most calls first check that there is a wallet, then load the plugin and translate its reply.
 * Adding a card takes two steps: `prepareProvisioning` gets the phone's certificates, and
 * `completeProvisioning` hands the prepared data back to the phone. Separately, the service tells
 * attached elements when the screen turns.
 */
import { DOCUMENT, inject, Injectable } from '@angular/core';
import {
  AddToWalletButtonStatus,
  ApplePayPrepareOutcome,
  ApplePayProvisioningOutcome,
  type CardForApplePay,
  type PreparedCard,
} from './contract';
import type { ButtonPlacement, WalletCertificates } from './apple-pay-plugin';
import { ApplePayPluginToken } from './apple-pay-plugin-token';

/**
 * Describes just what the service needs from an element, so it does not depend on a component
 * class.
 */
interface Rotatable {
  didRotate(): void;
}

/** Gives the app's pages access to the phone's wallet. Without a wallet no card can be added, but no method throws. */
@Injectable({ providedIn: 'root' })
export class ApplePayService {
  /**
   * A function that loads the plugin, or undefined without a wallet, so it must be checked before
   * it is called.
   */
  private readonly wallet = inject(ApplePayPluginToken);
  /**
   * A set, so an element that is attached twice is told only once. It keeps its elements alive
   * until they are detached.
   */
  private readonly rotating = new Set<Rotatable>();

  /**
   * The service lives as long as the app, so the listener is never removed. Where there is no
   * window or no `matchMedia`, the optional chain stops and no element is told about turns.
   */
  constructor() {
    inject(DOCUMENT)
      .defaultView?.matchMedia?.('(orientation: portrait)')
      .addEventListener('change', () => this.rotating.forEach((element) => element.didRotate()));
  }

  async isSupported(): Promise<boolean> {
    if (!this.wallet) return false;
    try {
      const { plugin } = await this.wallet();
      return (await plugin.isApplePaySupportedOnDevice()).applePaySupport;
    } catch {
      return false;
    }
  }

  /**
   * Support is checked first, so a device without Apple Pay is never asked about the card. A
   * failed call counts as a no.
   */
  async canAddCard(primaryAccountIdentifier: string | null): Promise<boolean> {
    if (!this.wallet || !(await this.isSupported())) return false;
    try {
      const { plugin } = await this.wallet();
      return (await plugin.canAddCard({ primaryAccountIdentifier })).canAdd;
    } catch {
      return false;
    }
  }

  async showAddToAppleWalletButton(placement: ButtonPlacement): Promise<AddToWalletButtonStatus> {
    if (!this.wallet) return AddToWalletButtonStatus.FailedToRender;
    try {
      const { plugin } = await this.wallet();
      const { addToAppleWalletButtonStatus: status } = await plugin.showAddToAppleWalletButton(placement);
      // The plugin answers with the name of an enum member. A name that the enum doesn't have
      // gives undefined, which is treated as a button that was not drawn.
      return (
        AddToWalletButtonStatus[status as keyof typeof AddToWalletButtonStatus] ??
        AddToWalletButtonStatus.FailedToRender
      );
    } catch {
      return AddToWalletButtonStatus.FailedToRender;
    }
  }

  /** Never resolves if the phone has no such button. Rejects if the button can't be watched. */
  async detectAddToAppleWalletButtonPress(): Promise<void> {
    // A promise that resolved here would look like a press of the button to the caller.
    if (!this.wallet) return new Promise(() => undefined);
    const { plugin } = await this.wallet();
    await plugin.detectAddToAppleWalletButton();
  }

  /** Must be called before something opens above the page, because the wallet's button would cover it. */
  async removeAddToAppleWalletButton(): Promise<void> {
    const wallet = await this.wallet?.();
    // The phone may report an error if there is no button.
    await wallet?.plugin.removeAddToAppleWalletButton().catch(() => undefined);
  }

  /** Calls the element's `didRotate` each time the screen turns, until the element is detached. */
  attachRotationObserver(element: Rotatable): void {
    this.rotating.add(element);
  }

  detachRotationObserver(element: Rotatable): void {
    this.rotating.delete(element);
  }

  /**
   * Does not reject when the plugin fails: the outcome tells what happened. Certificates are
   * present only when the outcome is PrepareProvisioningCompleted.
   */
  async prepareProvisioning(
    card: CardForApplePay,
  ): Promise<{ outcome: ApplePayPrepareOutcome; certificates?: WalletCertificates }> {
    const failed = { outcome: ApplePayPrepareOutcome.FailedToComplete };
    if (!this.wallet) return failed;
    try {
      const { plugin } = await this.wallet();
      const { cancelledByUser, leafCert, subCACert, nonce, nonceSignature } =
        await plugin.prepareProvisionCardWithConfiguration({
          primaryAccountIdentifier: card.primaryAccountIdentifier,
          cardholderName: card.cardHolderName,
          primaryAccountSuffix: card.panSuffix,
          localizedDescription: card.cardProductName,
          paymentNetwork: card.paymentNetwork,
        });
      // This has to come before the check of the certificates, because a cancelled answer may lack
      // them and would then be reported as a failure.
      if (cancelledByUser) return { outcome: ApplePayPrepareOutcome.AbortedByUser };
      // All four parts are needed. If three are there and the nonce is missing, the whole answer
      // counts as failed.
      if (!leafCert || !subCACert || !nonce || !nonceSignature) return failed;
      return {
        outcome: ApplePayPrepareOutcome.PrepareProvisioningCompleted,
        certificates: { leafCert, subCACert, nonce, nonceSignature },
      };
    } catch {
      return failed;
    }
  }

  /**
   * Takes `isEligibleCard` out, because it only serves the app's own flow, and passes `cardId` to
   * the plugin under the name `logId`. The remaining fields go to the phone unchanged.
   */
  async completeProvisioning({
    cardId,
    isEligibleCard: _,
    ...data
  }: PreparedCard): Promise<{ outcome: ApplePayProvisioningOutcome; primaryAccountIdentifier?: string }> {
    if (!this.wallet) return { outcome: ApplePayProvisioningOutcome.FailedToCompleteCardProvision };
    try {
      const { plugin } = await this.wallet();
      const { cancelledByUser, primaryAccountIdentifier } = await plugin.startProvisionCardWithData({
        ...data,
        logId: cardId,
      });
      // The identifier is returned only on completion, so callers must not expect one after a
      // cancellation.
      return cancelledByUser
        ? { outcome: ApplePayProvisioningOutcome.AbortedByUser }
        : { outcome: ApplePayProvisioningOutcome.ProvisioningCompleted, primaryAccountIdentifier };
    } catch {
      return { outcome: ApplePayProvisioningOutcome.FailedToCompleteCardProvision };
    }
  }
}
