import type { NativeHttpPlugin } from '../../../container/src/core/gateway/native-http';
import type { WebViewCookiesPlugin } from '../../../container/src/session/signing/requests/sign-cookie.service';
import { Plugin } from '../bridge';

const toBytes = (text: string) => Uint8Array.from(atob(text), (character) => character.charCodeAt(0));
const toBase64 = (data: ArrayBuffer) =>
  btoa(Array.from(new Uint8Array(data), (byte) => String.fromCharCode(byte)).join(''));

/** Sends requests by `fetch`. The browser's cookies stand in for the phone's own cookies. */
new Plugin<NativeHttpPlugin>('NativeHttp', {
  async send({ url, method, headers, body }) {
    const hasBody = !['GET', 'HEAD'].includes(method.toUpperCase());
    const answer = await fetch(url, {
      method: method.toUpperCase(),
      headers,
      credentials: 'include',
      ...(hasBody && { body: toBytes(body) }),
    });
    return {
      status: answer.status,
      headers: Object.fromEntries(answer.headers),
      body: toBase64(await answer.arrayBuffer()),
    };
  },
  setServerTrustMode: () => undefined,
  getCookies: () => ({ cookies: document.cookie }),
  clearCookies() {
    for (const pair of document.cookie.split('; ')) document.cookie = `${pair.split('=')[0]}=; Path=/; Max-Age=0`;
  },
});

/** On a phone the web view has its own cookies. Here it shares those of the browser. */
new Plugin<WebViewCookiesPlugin>('WebViewCookies', {
  setCookie: ({ cookieName, cookieValue }) => {
    document.cookie = `${cookieName}=${cookieValue}; Path=/`;
  },
});
