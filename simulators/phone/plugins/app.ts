import type { AppPlugin } from '@capacitor/app';
import type {
  AppSwitchPlugin,
  EmailComposerPlugin,
  LaunchScreenPlugin,
} from '../../../container/src/core/shared/plugins';
import { Plugin } from '../bridge';
import { closeSheets } from '../sheet';
import { platform } from './device';

/** The phone's system, as the app sees it. */
export const app = new Plugin<Pick<AppPlugin, 'exitApp'>>('App', {
  exitApp: () => window.location.replace('about:blank'),
});

/** A link may be what starts the app. On Android it also closes the browser above the app, without an event. */
export function openLink(url: string): void {
  app.emit('appUrlOpen', { url }, true);
  if (platform !== 'android') return;
  closeSheets('Browser', false);
  setActive(true);
}

export function setActive(isActive: boolean): void {
  app.emit('appStateChange', { isActive });
  // A web view tells its page as a browser tells that of a tab.
  Object.defineProperty(document, 'hidden', { configurable: true, value: !isActive });
  document.dispatchEvent(new Event('visibilitychange'));
}

/** What else is on the phone. */
export const others = {
  /** Address schemes on iOS, package names on Android. */
  apps: [] as string[],
  /** The e-mails that the app has begun. */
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

// Below what other plugins show above the app.
const cover = Object.assign(document.createElement('div'), { id: 'launch-screen' });
cover.style.cssText = 'position:fixed;inset:0;z-index:99999;background:var(--kit-background-color, #fff)';

const launchScreen = new Plugin<LaunchScreenPlugin>('LaunchScreen', {
  show: () => document.body.append(cover),
  hide: () => cover.remove(),
});

/** The launch screen stands until the app takes it away; a page that is only loaded anew has none. */
export function launch(): void {
  if (sessionStorage.getItem('phone.isRunning')) return;
  sessionStorage.setItem('phone.isRunning', 'true');
  void launchScreen.operations.show();
}
