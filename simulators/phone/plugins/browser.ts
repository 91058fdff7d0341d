import type { BrowserPlugin } from '@capacitor/browser';
import type { GenericWebViewPlugin } from '../../../container/src/core/shared/plugins';
import { Plugin } from '../bridge';
import { closeSheets, openSheet } from '../sheet';
import { openLink, setActive } from './app';
import { platform } from './device';

/** The browser inside the app. On Android the app is in the background while it is open. */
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

/** A page of another service; it ends by itself once it reaches the address that the app has named. */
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

// No page may read where a foreign one leads, so that one says it: the web view looks at each address, and those that
// belong to the app open it, as the phone's system does it.
window.addEventListener('message', ({ data }: MessageEvent<{ appLink?: string } | undefined>) => {
  if (!data?.appLink) return;
  if (reach) reach(data.appLink);
  else openLink(data.appLink);
});
