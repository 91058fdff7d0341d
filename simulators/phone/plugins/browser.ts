import type { BrowserPlugin } from '@capacitor/browser';
import type { GenericWebViewPlugin } from '../../../container/src/core/shared/plugins';
import { Plugin } from '../bridge';
import { closeSheets, openSheet } from '../sheet';
import { openLink, setActive } from './app';
import { platform } from './device';

/** The browser inside the app. On Android the app is in the background while the browser is open. */
const browser = new Plugin<Pick<BrowserPlugin, 'open' | 'close'>>('Browser', {
  open({ url }) {
    closeSheets('Browser');
    openSheet('Browser', 'Browser', url, () => {
      if (platform === 'android') setActive(true);
      browser.emit('browserFinished');
    });
    if (platform === 'android') setActive(false);
  },
  close: () => closeSheets('Browser'),
});

type Reach = (address: string) => void;
let reach: Reach | undefined;

/**
 * Shows a page of another service. It closes when that page reaches `targetBaseUrl`, and returns the parameters of that
 * address.
 */
new Plugin<GenericWebViewPlugin>('GenericWebView', {
  openWebView: ({ title, openUrl, targetBaseUrl, parameterNames }) =>
    new Promise((resolve) => {
      let answer: Record<string, string> = {};
      openSheet('GenericWebView', title, openUrl, () => {
        reach = undefined;
        resolve(answer);
      });
      reach = (address) => {
        if (!targetBaseUrl || !address.startsWith(targetBaseUrl)) return;
        const found = new URL(address).searchParams;
        answer = Object.fromEntries(parameterNames.map((name) => [name, found.get(name) ?? '']));
        closeSheets('GenericWebView');
      };
    }),
  closeWebView: () => closeSheets('GenericWebView'),
});

// The simulator can't read the address of a page from another server, so that page reports links to the app by a
// message. On a real phone, the web view or the system recognises these links.
window.addEventListener('message', ({ data }: MessageEvent<{ appLink?: string } | undefined>) => {
  if (!data?.appLink) return;
  if (reach) reach(data.appLink);
  else openLink(data.appLink);
});
