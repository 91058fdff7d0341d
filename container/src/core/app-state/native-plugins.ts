import { InjectionToken } from '@angular/core';
import { App } from '@capacitor/app';
import { Network } from '@capacitor/network';

/** In a record: a plugin itself answers to every member name, also to the hooks of the injector. */
export const START_PLUGINS = new InjectionToken('plugins of the app start', {
  providedIn: 'root',
  factory: () => ({ App, Network }),
});
