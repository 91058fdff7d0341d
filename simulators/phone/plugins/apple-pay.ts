/*
 * Draws a wallet button as a page element and answers the app's card provisioning calls, on iOS
 * only. A press removes the button and resolves the waiting `detectAddToAppleWalletButton` calls.
 * The two provisioning steps get their results through `answer`, which reads `wallet.answer` at
 * each call, so a test can change the reaction between them.
 */
import type { ApplePayPlugin } from '../../../container/src/cards/wallet/apple-pay-plugin';
import { Plugin } from '../bridge';
import { platform } from './device';

/** How the customer, or the wallet, reacts when the app adds a card. */
export const wallet: { answer: 'accept' | 'cancel' | 'fail' } = { answer: 'accept' };

let button: HTMLButtonElement | undefined;
/**
 * Resolvers of the calls that wait for a press. `remove` leaves them alone, so a call made before
 * the button is redrawn still hears the next press.
 */
let hearPress: (() => void)[] = [];

function remove(): void {
  button?.remove();
  button = undefined;
}

/**
 * A refusal by the wallet rejects the app's call, while a cancellation is a normal result that the
 * app must recognise by `cancelledByUser`.
 */
function answer<T extends object>(accepted: T): T | { cancelledByUser: true } {
  if (wallet.answer === 'fail') throw new Error('The wallet does not take the card');
  return wallet.answer === 'cancel' ? { cancelledByUser: true } : accepted;
}

if (platform === 'ios')
  new Plugin<ApplePayPlugin>('ApplePay', {
    isApplePaySupportedOnDevice: () => ({ applePaySupport: true }),
    canAddCard: () => ({ canAdd: true }),
    showAddToAppleWalletButton({ x, y, width, height, disabled }) {
      // Without this, a second call would leave the earlier button on the page with nothing
      // referring to it.
      remove();
      button = Object.assign(document.createElement('button'), { textContent: 'Add to Apple Wallet', disabled });
      button.style.cssText =
        `position:fixed;z-index:99999;left:${x}px;top:${y}px;width:${width}px;height:${height}px;` +
        'border:0;border-radius:8px;background:#000;color:#fff;font:500 17px sans-serif;text-align:center';
      button.addEventListener('click', () => {
        remove();
        hearPress.forEach((hear) => hear());
        hearPress = [];
      });
      document.body.append(button);
      return { addToAppleWalletButtonStatus: 'RenderedByPlugin' };
    },
    detectAddToAppleWalletButton: () => new Promise<void>((resolve) => hearPress.push(resolve)),
    removeAddToAppleWalletButton: remove,
    prepareProvisionCardWithConfiguration: () =>
      answer({ leafCert: 'leaf', subCACert: 'ca', nonce: 'nonce', nonceSignature: 'signature' }),
    startProvisionCardWithData: ({ logId }) => answer({ primaryAccountIdentifier: `pai-${logId}` }),
  });
