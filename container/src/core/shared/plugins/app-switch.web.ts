import { WebPlugin } from '@capacitor/core';
import type { AppSwitchPlugin } from './definitions';

/** A web page can't find out which apps are installed. */
export class AppSwitchWeb extends WebPlugin implements AppSwitchPlugin {
  async isAppAvailable() {
    return { appIsAvailable: false };
  }

  async startAppSwitch(): Promise<never> {
    throw this.unavailable('A browser cannot open another app');
  }
}
