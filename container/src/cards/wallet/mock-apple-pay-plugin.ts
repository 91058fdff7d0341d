/*
 * Plays the phone's wallet plugin without a phone. It supports Apple Pay and accepts any card; the
 * mock card store then decides by card id whether the preparation or the completion fails or is
 * cancelled.
 */
import { mockCards } from '../data/mock/card-store';
import type { ApplePayPlugin } from './apple-pay-plugin';

/** The wallet of mock mode. Some cards fail, and some are cancelled as if by the customer. */
class MockApplePayPlugin implements ApplePayPlugin {
  async isApplePaySupportedOnDevice() {
    return { applePaySupport: true };
  }

  async canAddCard() {
    return { canAdd: true };
  }

  /**
   * The status asks the parent to draw a button, as there is no native one.
   */
  async showAddToAppleWalletButton() {
    return { addToAppleWalletButtonStatus: 'ParentMustRenderMockButton' };
  }

  /**
   * This promise stays pending, so a press can't be reported from here.
   */
  detectAddToAppleWalletButton() {
    return new Promise<never>(() => undefined);
  }

  async removeAddToAppleWalletButton() {}

  async prepareProvisionCardWithConfiguration({
    primaryAccountIdentifier,
  }: {
    primaryAccountIdentifier: string | null;
  }) {
    const cards = mockCards();
    const cardId = cards.getCardIdByPrimaryAccountIdentifier(primaryAccountIdentifier ?? '') ?? '';
    // In an async method a throw becomes a rejected promise, as from a failing plugin.
    if (cards.isCardIdForPrepareProvisioningError(cardId)) throw new Error('Prepare provisioning error');
    if (cards.isCardIdForPrepareProvisioningCancelledByUser(cardId)) return { cancelledByUser: true };
    return { leafCert: '-leaf-', subCACert: '-ca-', nonce: '-nonce-', nonceSignature: '-signature-' };
  }

  /**
   * The card id arrives as `logId`, so no lookup by identifier is needed.
   */
  async startProvisionCardWithData({ logId }: { logId: string }) {
    const cards = mockCards();
    if (cards.isCardIdForCompletingProvisioningError(logId)) throw new Error('Provision card error');
    if (cards.isCardProvisioningAbortedCardId(logId)) return { cancelledByUser: true };
    return { primaryAccountIdentifier: 'somePAI' };
  }

  async addListener() {}
}

export const mockApplePayPlugin = new MockApplePayPlugin();
