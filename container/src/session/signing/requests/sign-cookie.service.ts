import { inject, Injectable, InjectionToken } from '@angular/core';
import { registerPlugin } from '@capacitor/core';
import { Platform } from '@ionic/angular';
import { TelemetryService } from '@tx-q7700/corvelle-sdk';
import { NativeHttp } from '../../../core';
import { SIGN_BASE_URL } from '../../../core/contract';

/** The web view's cookies, which are others than those of the phone's own HTTP client. */
export interface WebViewCookiesPlugin {
  setCookie(options: { cookieName: string; cookieValue: string; cookieUrl: string }): Promise<void>;
}

const plugin = registerPlugin<WebViewCookiesPlugin>('WebViewCookies');

/** In a record, since a plugin answers to every member name, also to the hooks of an injector. */
export const WEB_VIEW_COOKIES_PLUGIN = new InjectionToken<{ readonly plugin: WebViewCookiesPlugin }>(
  'web view cookies plugin',
  {
    providedIn: 'root',
    factory: () => ({ plugin }),
  },
);

const SESSION_COOKIE = 'proc-securitySessionIdCookieName';

/** Lets the web view's own requests to the signing service go on with the session of the native ones. */
@Injectable({ providedIn: 'root' })
export class SignCookieService {
  private readonly baseUrl = inject(SIGN_BASE_URL);
  private readonly cookies = inject(WEB_VIEW_COOKIES_PLUGIN).plugin;
  private readonly isPhone = inject(Platform).is('hybrid');
  private readonly nativeHttp = inject(NativeHttp);
  private readonly telemetry = inject(TelemetryService);

  async shareAuthCookieWithWebViewIfNative(): Promise<void> {
    if (this.isPhone) await this.shareCookieWithWebView(this.baseUrl, SESSION_COOKIE);
  }

  private async shareCookieWithWebView(cookieUrl: string, cookieName: string): Promise<void> {
    const cookieValue = parseCookies(await this.nativeHttp.getCookieString(cookieUrl)).get(cookieName);
    if (cookieValue !== undefined) return this.cookies.setCookie({ cookieName, cookieValue, cookieUrl });
    this.telemetry.trackMessage(
      `Requested native cookie was not available, cookie name: ${cookieName}, domain: ${cookieUrl}`,
    );
    return Promise.reject();
  }
}

function parseCookies(text: string): Map<string, string> {
  const pairs = text.split(';').flatMap((piece): [string, string][] => {
    const [, name, value] = /^([^=]+)=(.+)$/s.exec(piece) ?? [];
    return name ? [[name.trim(), value.trim()]] : [];
  });
  return new Map(pairs);
}
