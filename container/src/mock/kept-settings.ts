import { tabStorage } from '@tx-q7700/corvelle-sdk';
import type { MockRequestInfo } from './contract';

const KEY = 'mockSettingsChange';

/** A change of language loads the page anew: the customer's last settings stay for the tab. */
export function keepSettings({ method, url, req: { body } }: MockRequestInfo): void {
  if (['post', 'delete'].includes(method) && url.endsWith('/settings/usersettings'))
    tabStorage.setItem(KEY, JSON.stringify({ method, url, req: { url, body } }));
}

/** The request that changed them last, to be answered once more. */
export function readKeptSettings(): MockRequestInfo | undefined {
  const kept = tabStorage.getItem(KEY);
  return kept ? { ...JSON.parse(kept), query: new Map() } : undefined;
}

export const forgetSettings = (): boolean => tabStorage.removeItem(KEY);
