import { WebPlugin } from '@capacitor/core';
import { openWindow } from '@tx-q7700/corvelle-sdk';
import type { WebViewOptions } from '@tx-q7700/corvelle-sdk/host-apis';
import { defaultIfEmpty, filter, firstValueFrom, fromEvent, interval, map, takeUntil } from 'rxjs';
import type { GenericWebViewPlugin } from './definitions';

type Answer = Record<string, string>;

const features = 'toolbar=no, menubar=no, width=600, height=700, top=100, left=400';

/** Shows the page in a window of its own, which sends what it ended with as a message. */
export class GenericWebViewWeb extends WebPlugin implements GenericWebViewPlugin {
  private last?: { readonly popup: Window; readonly url: string };

  /** Gives an empty record when the customer closes the window. */
  async openWebView({ openUrl, targetBaseUrl, parameterNames }: WebViewOptions): Promise<Answer> {
    const origins = [openUrl, targetBaseUrl].map(webOrigin);
    const popup = this.openPopup(openUrl, parameterNames.length > 0);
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

  async closeWebView() {
    this.last?.popup.close();
  }

  private openPopup(url: string, answers: boolean): Window {
    const isOpen = this.last?.url === url && !this.last.popup.closed;
    const popup = isOpen ? this.last?.popup : webOrigin(url) && openWindow(window, { name: 'NAG', features, answers });
    if (!popup) throw new Error('failed to open window');
    if (!isOpen) popup.location.replace(url);
    popup.focus();
    this.last = { popup, url };
    return popup;
  }
}

/** The origin of a web page; nothing for any other address: a script, say, would run as a part of this page. */
function webOrigin(address: string): string | undefined {
  const { protocol, origin } = new URL(address, location.href);
  return /^https?:$/.test(protocol) ? origin : undefined;
}
