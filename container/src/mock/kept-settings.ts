import { tabStorage } from '@tx-q7700/corvelle-sdk';
import type { MockRequestInfo } from './contract';

const KEY = 'mockSettingsChange';

/** Stores the customer's last settings in the tab, because a change of language reloads the page. */
export function keepSettings({ method, url, req: { body } }: MockRequestInfo): void {
  if (['post', 'delete'].includes(method) && url.endsWith('/settings/usersettings'))
    tabStorage.setItem(KEY, JSON.stringify({ method, url, req: { url, body } }));
}

/** The last request that changed the settings, to be handled again. */
export function readKeptSettings(): MockRequestInfo | undefined {
  const kept = tabStorage.getItem(KEY);
  return kept ? { ...JSON.parse(kept), query: new Map() } : undefined;
}

export const forgetSettings = (): boolean => tabStorage.removeItem(KEY);
