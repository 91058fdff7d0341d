import { inject, Injectable, InjectionToken } from '@angular/core';
import { registerPlugin } from '@capacitor/core';
import { Platform } from '@ionic/angular';
import { TelemetryService } from '@tx-q7700/corvelle-sdk';
import { NativeHttp } from '../../../core';
import { SIGN_BASE_URL } from '../../../core/contract';

/** The cookies of the web view. The phone's native HTTP client has its own ones. */
export interface WebViewCookiesPlugin {
  setCookie(options: { cookieName: string; cookieValue: string; cookieUrl: string }): Promise<void>;
}

const plugin = registerPlugin<WebViewCookiesPlugin>('WebViewCookies');

/**
 * The plugin is wrapped in an object: it seems to have every method, so the injector would call its lifecycle hooks.
 */
export const WEB_VIEW_COOKIES_PLUGIN = new InjectionToken<{ readonly plugin: WebViewCookiesPlugin }>(
  'web view cookies plugin',
  {
    providedIn: 'root',
    factory: () => ({ plugin }),
  },
);

const SESSION_COOKIE = 'proc-securitySessionIdCookieName';

/**
 * Copies the session cookie of the native requests to the web view, so that the web view's requests to the signing
 * service use the same session.
 */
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
