import { inject } from '@angular/core';
import { Platform } from '@ionic/angular';
import { ENVIRONMENT } from '../app-state/contract';

/**
 * Returns the phone's system, its required version, and the app's page in the store. A browser gets the values for
 * iPhones. Call it in an injection context.
 */
export function updateInfo() {
  const platform = inject(Platform).is('android') ? 'android' : 'ios';
  const { resources, requiredOsVersion } = inject(ENVIRONMENT);
  return { platform, storeUrl: resources.appUpdateUrl[platform], osVersion: requiredOsVersion[platform] } as const;
}
