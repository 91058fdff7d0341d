import { inject, Injectable, InjectionToken } from '@angular/core';
import { registerPlugin } from '@capacitor/core';
import type { Environment } from '@tx-q7700/config';
import type { NativeHttp as SdkNativeHttp, NativeHttpRequest } from '@tx-q7700/corvelle-sdk';

type ServerTrustMode = Environment['serverTrustMode'];

/** The phone's plugin "NativeHttp". Bodies are passed in Base64, because plugins only accept plain records. */
export interface NativeHttpPlugin {
  /** Resolves with every answer of a server. Rejects only if there was none. */
  send(request: {
    url: string;
    method: string;
    headers: Record<string, string>;
    body: string;
  }): Promise<{ status: number; headers: Record<string, string>; body: string }>;
  setServerTrustMode(options: { mode: ServerTrustMode }): Promise<void>;
  /** Returns the cookies for an address, in the form of the Cookie header. */
  getCookies(options: { url: string }): Promise<{ cookies: string }>;
  clearCookies(): Promise<void>;
}

/** Wrapped in a record, because a plugin has a function for every name, also for Angular's `ngOnDestroy`. */
export const NATIVE_HTTP_PLUGIN = new InjectionToken<{ readonly plugin: NativeHttpPlugin }>('native HTTP plugin', {
  providedIn: 'root',
  factory: () => ({ plugin: registerPlugin<NativeHttpPlugin>('NativeHttp') }),
});

export interface NativeHttpAnswer {
  readonly status: number;
  readonly headers: Record<string, string>;
  readonly data?: Blob;
  /** The body, if the answer has an error status. */
  readonly error?: Blob;
}

/** Sends requests through the phone's own HTTP stack, with the app's cookies and pinned certificates. */
@Injectable({ providedIn: 'root' })
export class NativeHttp implements SdkNativeHttp {
  private readonly plugin = inject(NATIVE_HTTP_PLUGIN).plugin;

  /** Rejects with the answer if it has an error status, otherwise with the reason why there is no answer. */
  async sendRequest(url: string, { method, headers, data }: NativeHttpRequest): Promise<NativeHttpAnswer> {
    const { body, ...answer } = await this.plugin.send({ url, method, headers, body: toBase64(data) });
    const content = new Blob([fromBase64(body)]);
    if (answer.status >= 200 && answer.status < 300) return { ...answer, data: content };
    throw { ...answer, error: content } satisfies NativeHttpAnswer;
  }

  setServerTrustMode(mode: ServerTrustMode): Promise<void> {
    return this.plugin.setServerTrustMode({ mode });
  }

  /** Returns the cookies for that address, in the form of the Cookie header. */
  async getCookieString(url: string): Promise<string> {
    return (await this.plugin.getCookies({ url })).cookies;
  }

  clearCookies(): Promise<void> {
    return this.plugin.clearCookies();
  }
}

function toBase64(data = new ArrayBuffer(0)): string {
  const bytes = new Uint8Array(data);
  const pieces: string[] = [];
  // Converts in pieces, because the number of arguments of a function is limited.
  for (let start = 0; start < bytes.length; start += 0x8000)
    pieces.push(String.fromCharCode(...bytes.subarray(start, start + 0x8000)));
  return btoa(pieces.join(''));
}

const fromBase64 = (text: string) => Uint8Array.from(atob(text), (character) => character.charCodeAt(0));
