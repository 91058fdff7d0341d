import { Capacitor } from '@capacitor/core';
import { buildInfo } from '@tx-q7700/config/build';
import { environment } from '@tx-q7700/config/environment';
import { deviceStorage, tabStorage } from '@tx-q7700/corvelle-sdk';
import { isMockMode } from './mock-mode';
import { startupServices } from './startup-services';

/** Stored on the device: how the last customer logged in, or "none" after he has logged out. */
export const LOGIN_SOURCE_KEY = 'dk.tmq.door';
/** Stored in the tab: the session with that issuer. */
export const tokenKey = (issuer: string, clientId: string) => `token_${issuer}_${clientId}`;

/** After this time, or after the tab was in the background, another customer may have logged in. */
export const KEPT_MS = 30_000;
const answers = new Map<string, { answer: Promise<Response>; askedAt: number }>();

/**
 * Requests the session of the old web bank, and then the customer's profile, while the app is still loading. The guard
 * of the first page uses the answers. Returns whether there is a session. Only the guard decides whether the customer
 * gets in.
 */
export async function prefetchWebBankSession(): Promise<boolean> {
  const { apiKey, baseUrl, oauth } = environment;
  const refreshUrl = oauth.legacyWebAuth?.refreshUrl;
  const issuer = oauth.issuerWebOverride[location.hostname] ?? oauth.issuerWeb;
  const isAsked =
    !isMockMode() &&
    !Capacitor.isNativePlatform() &&
    /^\/(tmq(\/.*)?)?$/.test(location.pathname) &&
    (deviceStorage.getItem(LOGIN_SOURCE_KEY) ?? 'web-bank') === 'web-bank' &&
    !tabStorage.getItem(tokenKey(issuer, oauth.clientIdWeb));
  if (!refreshUrl || !isAsked) return false;
  window.addEventListener('focus', () => answers.clear());
  const session = await ask(refreshUrl).catch(() => undefined); // the guard handles the failure
  if (!session?.ok) return false;
  startupServices.isAtWebBank = true;
  const headers = {
    'x-api-key': apiKey,
    'x-app-version': buildInfo.app,
    'tx-correlation-id': startupServices.replayIdService.getReplayId(),
  };
  ask(`${baseUrl}cvx/general/userprofiles/userprofile`, headers).catch(() => undefined);
  return true;
}

function ask(url: string, headers = {}): Promise<Response> {
  const accept = 'application/json, text/plain, */*'; // the header of Angular's HTTP client
  const answer = fetch(url, { credentials: 'include', headers: { accept, ...headers } });
  answers.set(url, { answer, askedAt: Date.now() });
  return answer;
}

/** Returns the answer to an early request. Each answer can be used once. */
export function takePrefetched(url: string): Promise<Response> | undefined {
  const { answer, askedAt = 0 } = answers.get(url) ?? {};
  answers.delete(url);
  return Date.now() - askedAt < KEPT_MS ? answer : undefined;
}
