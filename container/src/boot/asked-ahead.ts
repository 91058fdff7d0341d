import { Capacitor } from '@capacitor/core';
import { buildInfo } from '@tx-q7700/config/build';
import { environment } from '@tx-q7700/config/environment';
import { deviceStorage, tabStorage } from '@tx-q7700/corvelle-sdk';
import { isMockMode } from './mock-mode';
import { startupServices } from './startup-services';

/** In the persistent storage: by which door the last customer came in; "none" once he has logged out. */
export const DOOR_KEY = 'dk.tmq.door';
/** In the tab's storage: the session with that issuer. */
export const tokenKey = (issuer: string, clientId: string) => `token_${issuer}_${clientId}`;

/** After this time, or after a look at another page, somebody else may have logged in. */
const KEPT_MS = 30_000;
const answers = new Map<string, { answer: Promise<Response>; askedAt: number }>();

/**
 * Asks the old web bank for its session, and then for the customer, while the app still loads: where the guard of the first
 * page will ask the same. Gives whether there is a session; who gets in is for the guard to say.
 */
export async function askWebBankAhead(): Promise<boolean> {
  const { apiKey, baseUrl, oauth } = environment;
  const refreshUrl = oauth.legacyWebAuth?.refreshUrl;
  const issuer = oauth.issuerWebOverride[location.hostname] ?? oauth.issuerWeb;
  const isAsked =
    !isMockMode() &&
    !Capacitor.isNativePlatform() &&
    /^\/(tmq(\/.*)?)?$/.test(location.pathname) &&
    (deviceStorage.getItem(DOOR_KEY) ?? 'web-bank') === 'web-bank' &&
    !tabStorage.getItem(tokenKey(issuer, oauth.clientIdWeb));
  if (!refreshUrl || !isAsked) return false;
  window.addEventListener('focus', () => answers.clear());
  const session = await ask(refreshUrl).catch(() => undefined); // the guard hears of it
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
  const accept = 'application/json, text/plain, */*'; // as the framework's client sends it
  const answer = fetch(url, { credentials: 'include', headers: { accept, ...headers } });
  answers.set(url, { answer, askedAt: Date.now() });
  return answer;
}

/** The answer to a request that has gone out already; each is good for one who asks. */
export function takeAnswer(url: string): Promise<Response> | undefined {
  const { answer, askedAt = 0 } = answers.get(url) ?? {};
  answers.delete(url);
  return Date.now() - askedAt < KEPT_MS ? answer : undefined;
}
