/*
 * Gathers the Capacitor plugins in one object that the container can hand to feature applications.
 * Some come ready from their packages, the others are registered here by name.
 */
import { registerPlugin } from '@capacitor/core';
import { Device } from '@capacitor/device';
import { Filesystem } from '@capacitor/filesystem';
import { Keyboard } from '@capacitor/keyboard';
import { PushNotifications } from '@capacitor/push-notifications';
import { ScreenOrientation } from '@capacitor/screen-orientation';
import { Share } from '@capacitor/share';
import type { NativePlugins } from '@tx-q7700/corvelle-sdk';
import { pdfViewerWeb } from '../core';

/**
 * The registered names must match those in the native code. Only `PDFViewer` also has an
 * implementation for the browser.
 */
export const nativePlugins: NativePlugins = {
  Device,
  Filesystem,
  Keyboard,
  PDFViewer: registerPlugin('PDFViewer', { web: pdfViewerWeb }),
  PushNotifications,
  ScreenOrientation,
  SecureStorage: registerPlugin('SecureStorage'),
  Share,
  Xpays: registerPlugin('Xpays'),
};
