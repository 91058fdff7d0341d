import { inject, InjectionToken } from '@angular/core';
import type { PluginListenerHandle } from '@capacitor/core';
import type { DevicePlugin } from '@capacitor/device';
import type { FilesystemPlugin } from '@capacitor/filesystem';
import type { KeyboardPlugin } from '@capacitor/keyboard';
import type { PushNotificationsPlugin } from '@capacitor/push-notifications';
import type { ScreenOrientationPlugin } from '@capacitor/screen-orientation';
import type { SharePlugin } from '@capacitor/share';

/** The phone's own PDF viewer. */
export interface PdfViewerPlugin {
  /** `src` is the document in Base64. Resolves when the customer has closed the viewer. */
  showPDF(options: { title: string; src: string }): Promise<void>;
  closePDF(): Promise<void>;
}

/** The phone's protected storage. `data` is missing if the key has no value. */
export interface SecureStoragePlugin {
  store(options: { keyName: string; data: string }): Promise<void>;
  get(options: { keyName: string }): Promise<{ data?: string }>;
  delete(options: { keyName: string }): Promise<void>;
}

/** The phone's wallet. */
export interface XpaysPlugin {
  getActiveWalletId(): Promise<unknown>;
  createWallet(): Promise<unknown>;
  getDeviceId(): Promise<{ deviceId: string }>;
  listTokens(): Promise<unknown>;
  isTokenized(request: object): Promise<unknown>;
  getTokenStatus(request: object): Promise<unknown>;
  pushTokenize(request: object): Promise<unknown>;
  requestDeleteToken(request: object): Promise<unknown>;
  getEnvironment(): Promise<{ environment: string }>;
  addListener(eventName: 'onDataChanged', callback: () => void): Promise<PluginListenerHandle>;
}

/** The plugins of the native bridge, by their registered names. */
export interface NativePlugins {
  Device: DevicePlugin;
  Filesystem: FilesystemPlugin;
  Keyboard: KeyboardPlugin;
  PDFViewer: PdfViewerPlugin;
  PushNotifications: PushNotificationsPlugin;
  ScreenOrientation: ScreenOrientationPlugin;
  SecureStorage: SecureStoragePlugin;
  Share: SharePlugin;
  Xpays: XpaysPlugin;
}

/** The container shares these plugins with all feature applications. */
export const NATIVE_PLUGINS = new InjectionToken<NativePlugins>('NativePlugins');

export const DEVICE_PLUGIN = plugin('Device');
export const FILESYSTEM_PLUGIN = plugin('Filesystem');
export const KEYBOARD_PLUGIN = plugin('Keyboard');
export const PDF_VIEWER_PLUGIN = plugin('PDFViewer');
export const PUSH_NOTIFICATIONS_PLUGIN = plugin('PushNotifications');
export const SCREEN_ORIENTATION_PLUGIN = plugin('ScreenOrientation');
export const SECURE_STORAGE_PLUGIN = plugin('SecureStorage');
export const SHARE_PLUGIN = plugin('Share');
export const XPAYS_PLUGIN = plugin('Xpays');

function plugin<K extends keyof NativePlugins>(name: K): InjectionToken<NativePlugins[K]> {
  return new InjectionToken(name, {
    providedIn: 'root',
    factory: () => withoutDestroyHook(inject(NATIVE_PLUGINS)[name]),
  });
}

/** A plugin returns a function for every name, so Angular would call `ngOnDestroy`, which no phone has. */
function withoutDestroyHook<T extends object>(plugin: T): T {
  return new Proxy(plugin, {
    get: (target, member) => (member === 'ngOnDestroy' ? undefined : Reflect.get(target, member)),
  });
}
