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

// Each plugin is registered once, however many injectors ask for it.
const plugins = {
  AppSwitch: registerPlugin<AppSwitchPlugin>('AppSwitch', {
    web: () => import('./app-switch.web').then((m) => new m.AppSwitchWeb()),
  }),
  Browser,
  CameraPreview: registerPlugin<CameraPreviewPlugin>('CameraPreview', {
    web: () => import('./camera-preview.web').then((m) => new m.CameraPreviewWeb()),
  }),
  /** The plugin is missing where there is no such form, as in a browser. */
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

/** In a record: a plugin itself answers to every member name, also to the hooks of the injector. */
export const SHARED_PLUGINS = new InjectionToken('plugins of the shared services', {
  providedIn: 'root',
  factory: () => plugins,
});

/** What stands in for the phone's document viewer in a browser. */
export const pdfViewerWeb = () => import('./pdf-viewer.web').then((m) => new m.PDFViewerWeb());
