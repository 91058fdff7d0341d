import { InjectionToken } from '@angular/core';
import { Browser } from '@capacitor/browser';
import { Capacitor, registerPlugin } from '@capacitor/core';
import type {
  AppSwitchPlugin,
  CameraPreviewPlugin,
  EmailComposerPlugin,
  GenericWebViewPlugin,
  LaunchScreenPlugin,
} from './definitions';

export type * from './definitions';
export { OpenWindows } from './open-windows.service';

// Registered once for all injectors.
const plugins = {
  AppSwitch: registerPlugin<AppSwitchPlugin>('AppSwitch', {
    web: () => import('./app-switch.web').then((m) => new m.AppSwitchWeb()),
  }),
  Browser,
  CameraPreview: registerPlugin<CameraPreviewPlugin>('CameraPreview', {
    web: () => import('./camera-preview.web').then((m) => new m.CameraPreviewWeb()),
  }),
  /** Not available in a browser. */
  EmailComposer: Capacitor.isPluginAvailable('EmailComposer')
    ? registerPlugin<EmailComposerPlugin>('EmailComposer')
    : undefined,
  GenericWebView: registerPlugin<GenericWebViewPlugin>('GenericWebView', {
    web: () => import('./generic-web-view.web').then((m) => new m.GenericWebViewWeb()),
  }),
  LaunchScreen: registerPlugin<LaunchScreenPlugin>('LaunchScreen', {
    web: () => import('./launch-screen.web').then((m) => new m.LaunchScreenWeb()),
  }),
};

/** Wrapped in a record, because a plugin has a function for every name, also for Angular's `ngOnDestroy`. */
export const SHARED_PLUGINS = new InjectionToken('plugins of the shared services', {
  providedIn: 'root',
  factory: () => plugins,
});

/** Replaces the phone's document viewer in a browser. */
export const pdfViewerWeb = () => import('./pdf-viewer.web').then((m) => new m.PDFViewerWeb());
