import type { BrowserPlugin } from '@capacitor/browser';
import type { GenericWebViewPlugin } from '../../../container/src/core/shared/plugins';
import { Plugin } from '../bridge';
import { openSheet, type Sheet } from '../sheet';
import { app } from './app';

let sheet: Sheet | undefined;

/** The browser inside the app. */
const browser = new Plugin<Pick<BrowserPlugin, 'open' | 'close'>>('Browser', {
  open({ url }) {
    sheet?.close();
    sheet = openSheet('Browser', url, () => browser.emit('browserFinished'));
  },
  close: () => sheet?.close(),
});

type Reach = (address: string) => void;
let reach: Reach | undefined;

/** A page of another service; it ends by itself once it reaches the address that the app has named. */
new Plugin<GenericWebViewPlugin>('GenericWebView', {
  openWebView: ({ title, openUrl, targetBaseUrl, parameterNames }) =>
    new Promise((resolve) => {
      let answer: Record<string, string> = {};
      const view = openSheet(title, openUrl, () => {
        reach = undefined;
        resolve(answer);
      });
      reach = (address) => {
        if (!targetBaseUrl || !address.startsWith(targetBaseUrl)) return;
        const found = new URL(address).searchParams;
        answer = Object.fromEntries(parameterNames.map((name) => [name, found.get(name) ?? '']));
        view.close();
      };
    }),
});

// No page may read where a foreign one leads, so that one says it: the web view looks at each address, and those that
// belong to the app open it, as the phone's system does it.
window.addEventListener('message', ({ data }: MessageEvent<{ appLink?: string } | undefined>) => {
  if (!data?.appLink) return;
  if (reach) reach(data.appLink);
  else app.emit('appUrlOpen', { url: data.appLink });
});
