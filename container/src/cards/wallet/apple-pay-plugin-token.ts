import { inject, InjectionToken } from '@angular/core';
import { Platform } from '@ionic/angular';
import { Capacitor, registerPlugin } from '@capacitor/core';
import { ENVIRONMENT } from '../../core/contract';

import type { ApplePayPlugin } from './apple-pay-plugin';

/**
 * Undefined on a device without Apple's wallet. The plugin is wrapped in an object, because it answers to every method
 * name: a promise would call its `then`.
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
