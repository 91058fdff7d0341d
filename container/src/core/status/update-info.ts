import { inject } from '@angular/core';
import { Platform } from '@ionic/angular';
import { ENVIRONMENT } from '../app-state/contract';

/** The system and the store that an update needs, in a browser those of an iPhone. Call it where injection works. */
export function updateInfo() {
  const platform = inject(Platform).is('android') ? 'android' : 'ios';
  const { resources, requiredOsVersion } = inject(ENVIRONMENT);
  return { platform, storeUrl: resources.appUpdateUrl[platform], osVersion: requiredOsVersion[platform] } as const;
}
