import type { AppPlugin } from '@capacitor/app';
import type {
  AppSwitchPlugin,
  EmailComposerPlugin,
  LaunchScreenPlugin,
} from '../../../container/src/core/shared/plugins';
import { Plugin } from '../bridge';
import { closeSheets } from '../sheet';
import { platform } from './device';

/** The plugin that reports links, the back key, and whether the app is in the foreground. */
export const app = new Plugin<Pick<AppPlugin, 'exitApp'>>('App', {
  exitApp: () => window.location.replace('about:blank'),
});

/**
 * Opens a link that belongs to the app. The app may only just be starting, so the event waits for a listener. On
 * Android the link also closes the browser above the app, without an event.
 */
export function openLink(url: string): void {
  app.emit('appUrlOpen', { url }, true);
  if (platform !== 'android') return;
  closeSheets('Browser', false);
  setActive(true);
}

export function setActive(isActive: boolean): void {
  app.emit('appStateChange', { isActive });
  // In the background a web view fires `visibilitychange`, as a browser tab does.
  Object.defineProperty(document, 'hidden', { configurable: true, value: !isActive });
  document.dispatchEvent(new Event('visibilitychange'));
}

/** Other apps on the phone. */
export const others = {
  /** Installed apps: address schemes on iOS, package names on Android. */
  apps: [] as string[],
  /** E-mails that the app has started to write. */
  emails: [] as { to: string; subject: string; body: string }[],
};

new Plugin<AppSwitchPlugin>('AppSwitch', {
  isAppAvailable: ({ target }) => ({ appIsAvailable: others.apps.includes(target) }),
  startAppSwitch({ target }) {
    if (!others.apps.includes(target)) throw new Error('There is no such app');
    setActive(false);
  },
});

new Plugin<EmailComposerPlugin>('EmailComposer', { open: (email) => others.emails.push(email) });

// Covers the app, but not the pages that other plugins open above it.
const cover = Object.assign(document.createElement('div'), { id: 'launch-screen' });
cover.style.cssText = 'position:fixed;inset:0;z-index:99999;background:var(--kit-background-color, #fff)';

const launchScreen = new Plugin<LaunchScreenPlugin>('LaunchScreen', {
  show: () => document.body.append(cover),
  hide: () => cover.remove(),
});

/** Shows the launch screen until the app hides it. A reload of the page shows none. */
export function launch(): void {
  if (sessionStorage.getItem('phone.isRunning')) return;
  sessionStorage.setItem('phone.isRunning', 'true');
  void launchScreen.operations.show();
}
