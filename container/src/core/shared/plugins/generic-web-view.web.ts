import { WebPlugin } from '@capacitor/core';
import { openWindowOrAsk } from '@tx-q7700/corvelle-sdk';
import type { WebViewOptions } from '@tx-q7700/corvelle-sdk/host-apis';
import { defaultIfEmpty, filter, firstValueFrom, fromEvent, interval, map, takeUntil } from 'rxjs';
import type { GenericWebViewPlugin } from './definitions';

type Answer = Record<string, string>;

const features = 'toolbar=no, menubar=no, width=600, height=700, top=100, left=400';

/** Shows the page in a new window, which sends its result as a message. */
export class GenericWebViewWeb extends WebPlugin implements GenericWebViewPlugin {
  private last?: { readonly popup: Window; readonly url: string };

  /** Returns an empty record if the customer closes the window, or doesn't open it after the browser has blocked it. */
  openWebView(options: WebViewOptions): Promise<Answer> {
    const { openUrl: url, parameterNames } = options;
    return new Promise((resolve, reject) => {
      if (this.last?.url === url && !this.last.popup.closed)
        return resolve(this.waitForAnswer(this.last.popup, options));
      const show = (popup: Window | null) => {
        if (!popup) return resolve({});
        this.last = { popup, url };
        resolve(this.waitForAnswer(popup, options));
      };
      const answers = parameterNames.length > 0;
      const isOpening = webOrigin(url) && openWindowOrAsk(window, show, { url, name: 'NAG', features, answers });
      if (!isOpening) reject(new Error('failed to open window'));
    });
  }

  async closeWebView() {
    this.last?.popup.close();
  }

  private async waitForAnswer(popup: Window, options: WebViewOptions): Promise<Answer> {
    const { openUrl, targetBaseUrl, parameterNames } = options;
    popup.focus();
    const origins = [openUrl, targetBaseUrl].map(webOrigin);
    const closed$ = interval(200).pipe(filter(() => popup.closed));
    const answer$ = fromEvent<MessageEvent<Answer | undefined>>(window, 'message').pipe(
      filter(({ source, origin }) => source === popup && origins.includes(origin)),
      map(({ data }) => data),
      filter((data) => !!data && parameterNames.every((name) => data[name])),
      takeUntil(closed$),
      defaultIfEmpty(undefined),
    );
    const answer = await firstValueFrom(answer$);
    popup.close();
    return answer ?? {};
  }
}

/**
 * Returns the origin of a web page, or undefined for other addresses, such as scripts, which would run as a part of
 * this page.
 */
function webOrigin(address: string): string | undefined {
  const { protocol, origin } = new URL(address, location.href);
  return /^https?:$/.test(protocol) ? origin : undefined;
}
