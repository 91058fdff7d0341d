import { inject, Injectable, InjectionToken } from '@angular/core';
import { registerPlugin } from '@capacitor/core';
import type { Environment } from '@tx-q7700/config';
import type { NativeHttp as SdkNativeHttp, NativeHttpRequest } from '@tx-q7700/corvelle-sdk';

type ServerTrustMode = Environment['serverTrustMode'];

/** The phone's own code, registered as "NativeHttp"; bodies cross the bridge in Base64, since only plain records can. */
export interface NativeHttpPlugin {
  /** Settles with every answer of a server; rejects when none came. */
  send(request: {
    url: string;
    method: string;
    headers: Record<string, string>;
    body: string;
  }): Promise<{ status: number; headers: Record<string, string>; body: string }>;
  setServerTrustMode(options: { mode: ServerTrustMode }): Promise<void>;
  /** The cookies that the phone sends to an address, as they stand in the Cookie header. */
  getCookies(options: { url: string }): Promise<{ cookies: string }>;
  clearCookies(): Promise<void>;
}

/** In a record, since a plugin answers to every member name, also to the hooks of an injector. */
export const NATIVE_HTTP_PLUGIN = new InjectionToken<{ readonly plugin: NativeHttpPlugin }>('native HTTP plugin', {
  providedIn: 'root',
  factory: () => ({ plugin: registerPlugin<NativeHttpPlugin>('NativeHttp') }),
});

export interface NativeHttpAnswer {
  readonly status: number;
  readonly headers: Record<string, string>;
  readonly data?: Blob;
  /** The body of an answer whose status is an error. */
  readonly error?: Blob;
}

/** Requests through the phone's own HTTP stack: one cookie jar for the app, and pinned certificates. */
@Injectable({ providedIn: 'root' })
export class NativeHttp implements SdkNativeHttp {
  private readonly plugin = inject(NATIVE_HTTP_PLUGIN).plugin;

  /** Rejects with the answer when its status is an error, else with what kept it from coming. */
  async sendRequest(url: string, { method, headers, data }: NativeHttpRequest): Promise<NativeHttpAnswer> {
    const { body, ...answer } = await this.plugin.send({ url, method, headers, body: toBase64(data) });
    const content = new Blob([fromBase64(body)]);
    if (answer.status >= 200 && answer.status < 300) return { ...answer, data: content };
    throw { ...answer, error: content } satisfies NativeHttpAnswer;
  }

  setServerTrustMode(mode: ServerTrustMode): Promise<void> {
    return this.plugin.setServerTrustMode({ mode });
  }

  /** The cookies that would go to that address, as in a Cookie header. */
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
  // One call of a function takes only so many arguments.
  for (let start = 0; start < bytes.length; start += 0x8000)
    pieces.push(String.fromCharCode(...bytes.subarray(start, start + 0x8000)));
  return btoa(pieces.join(''));
}

const fromBase64 = (text: string) => Uint8Array.from(atob(text), (character) => character.charCodeAt(0));
