/*
 * Registers the Xpays plugin on Android only and passes each operation on to one shared
 * `MockXpaysPlugin`, so all calls work on the same wallet object.
 */
import type { XpaysPlugin } from '@tx-q7700/corvelle-sdk';
import { MockXpaysPlugin } from '../../../features/xpays/src/wallet/mock-xpays-plugin';
import { Plugin } from '../bridge';
import { platform } from './device';

if (platform === 'android') {
  const wallet = new MockXpaysPlugin();
  const plugin = new Plugin<XpaysPlugin>('Xpays', {
    getActiveWalletId: () => wallet.getActiveWalletId(),
    createWallet: () => wallet.createWallet(),
    getDeviceId: () => wallet.getDeviceId(),
    listTokens: () => wallet.listTokens(),
    isTokenized: (card) => wallet.isTokenized(card as never),
    getTokenStatus: (token) => wallet.getTokenStatus(token as never),
    pushTokenize: (request) => wallet.pushTokenize(request as never),
    requestDeleteToken: (token) => wallet.requestDeleteToken(token as never),
    getEnvironment: () => wallet.getEnvironment(),
  });
  // The mock has its own listeners, which the bridge doesn't know. This passes its change event on
  // to the app, without data.
  void wallet.addListener('onDataChanged', () => plugin.emit('onDataChanged'));
}
