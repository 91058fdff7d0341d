import { inject, Injectable } from '@angular/core';
import type { Token } from '@capacitor/push-notifications';
import { Platform } from '@ionic/angular';
import { PUSH_NOTIFICATIONS_PLUGIN } from '@tx-q7700/corvelle-sdk';

interface PushFacility {
  addListener(eventName: 'registration', listener: (token: Token) => void): Promise<unknown>;
  checkPermissions(): Promise<{ receive: string }>;
  /** The phone asks the customer, but usually only once for each installation. */
  requestPermissions(): Promise<{ receive: string }>;
  /** The "registration" event returns the token. */
  register(): Promise<void>;
}

const denied = async () => ({ receive: 'denied' });
const nothing = async () => undefined;
/** Browsers get no push messages. */
const browser: PushFacility = {
  addListener: nothing,
  checkPermissions: denied,
  requestPermissions: denied,
  register: nothing,
};

/** The phone's plugin for push messages, which also arrive while the app is closed. */
@Injectable({ providedIn: 'root' })
export class PushPluginService implements PushFacility {
  private readonly facility: PushFacility = inject(Platform).is('hybrid') ? inject(PUSH_NOTIFICATIONS_PLUGIN) : browser;

  addListener(eventName: 'registration', listener: (token: Token) => void): Promise<unknown> {
    return this.facility.addListener(eventName, listener);
  }

  checkPermissions(): Promise<{ receive: string }> {
    return this.facility.checkPermissions();
  }

  requestPermissions(): Promise<{ receive: string }> {
    return this.facility.requestPermissions();
  }

  register(): Promise<void> {
    return this.facility.register();
  }
}
