import { InjectionToken } from '@angular/core';
import { App } from '@capacitor/app';
import { Network } from '@capacitor/network';

/** Wrapped in a record, because a plugin has a function for every name, also for Angular's `ngOnDestroy`. */
export const START_PLUGINS = new InjectionToken('plugins of the app start', {
  providedIn: 'root',
  factory: () => ({ App, Network }),
});
