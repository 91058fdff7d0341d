import { inject, InjectionToken } from '@angular/core';
import { Platform } from '@ionic/angular';
import { Capacitor, registerPlugin } from '@capacitor/core';
import { ENVIRONMENT } from '../../core/contract';

import type { ApplePayPlugin } from './apple-pay-plugin';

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
