/*
 * Simulates the phone's own state: device details, network, keyboard, orientation, text zoom and
 * preferences. Operations read `device` when they are called, so a change by a test shows in the
 * next answer. Browser events for the connection and for focus are passed on as plugin events. The
 * other plugins take `platform` from here, which is fixed once when the page loads.
 */
import type { DevicePlugin } from '@capacitor/device';
import type { KeyboardPlugin, KeyboardResize } from '@capacitor/keyboard';
import type { ConnectionStatus, NetworkPlugin } from '@capacitor/network';
import type { PreferencesPlugin } from '@capacitor/preferences';
import type { ScreenOrientationPlugin } from '@capacitor/screen-orientation';
import { Plugin } from '../bridge';
import { openStorage } from '../storage';

/**
 * Any browser whose user agent doesn't mention Android counts as iOS, a desktop browser too.
 */
export const platform = /android/i.test(navigator.userAgent) ? 'android' : 'ios';

/**
 * Settings of the phone. `isLineValidated` is false if Android can't reach its own servers, for example because a Wi-Fi
 * blocks them.
 */
export const device = { isKeptUpright: false, textZoom: 1, isLineValidated: true };

new Plugin<Pick<DevicePlugin, 'getInfo' | 'getId'>>('Device', {
  getInfo: () => ({
    platform,
    operatingSystem: platform,
    osVersion: platform === 'ios' ? '18.1' : '15',
    model: platform === 'ios' ? 'iPhone16,1' : 'Pixel 9',
    manufacturer: platform === 'ios' ? 'Apple' : 'Google',
    isVirtual: true,
    webViewVersion: '1',
  }),
  getId: () => ({ identifier: 'simulated-phone' }),
});

/**
 * A Wi-Fi that isn't validated still has the type `wifi`, but `connected` is false; only an
 * offline browser gives `none`.
 */
const connection = (): ConnectionStatus =>
  navigator.onLine
    ? { connected: device.isLineValidated, connectionType: 'wifi' }
    : { connected: false, connectionType: 'none' };
const network = new Plugin<Pick<NetworkPlugin, 'getStatus'>>('Network', { getStatus: connection });
window.addEventListener('offline', () => network.emit('networkStatusChange', connection()));
// Android reports a new connection first as not connected, and again after it has validated it.
window.addEventListener('online', () => {
  // With a validated line the app hears `connected: false` and then `connected: true`, both with
  // `wifi`. Otherwise it hears only the first.
  network.emit('networkStatusChange', { connected: false, connectionType: 'wifi' });
  if (device.isLineValidated) network.emit('networkStatusChange', connection());
});

const keyboard = new Plugin<Pick<KeyboardPlugin, 'setAccessoryBarVisible' | 'getResizeMode'>>('Keyboard', {
  setAccessoryBarVisible: () => undefined,
  getResizeMode: () => ({ mode: 'native' as KeyboardResize }),
});
// Listens for `focusin` because, unlike `focus`, it bubbles up to the document.
document.addEventListener('focusin', ({ target }) => {
  if ((target as Element).matches('input, textarea')) keyboard.emit('keyboardDidShow', { keyboardHeight: 0 });
});

new Plugin<Pick<ScreenOrientationPlugin, 'lock' | 'unlock'>>('ScreenOrientation', {
  // The lock is only recorded, for tests to read; the page isn't turned. `void` keeps the assigned
  // value out of the answer.
  lock: () => void (device.isKeptUpright = true),
  unlock: () => void (device.isKeptUpright = false),
});

new Plugin<{ get(): Promise<{ value: number }> }>('TextZoom', { get: () => ({ value: device.textZoom }) });

const preferences = openStorage('preferences');

new Plugin<Pick<PreferencesPlugin, 'get' | 'set'>>('Preferences', {
  // The storage gives undefined for a missing key, but the app expects null. An empty string is
  // kept as a value.
  get: ({ key }) => ({ value: preferences.get(key) ?? null }),
  set: ({ key, value }) => preferences.set(key, value),
});
