import { combineReducers, provideState } from '@ngrx/store';
import { accounts } from '../accounts/background';
import { consents } from '../consents/background';
import { type Background, generalKey } from '../core/contract';
import { settings } from '../core/settings/background';
import { shared } from '../core/shared/background';
import { shell } from '../core/shell/background';
import { host } from '../host/background';
import { session } from '../session/background';
import { start } from '../start/background';

/** Every folder's second share. */
const folders: readonly Background[] = [settings, shared, shell, host, session, consents, accounts, start];

export const background: Background = {
  guards: Object.assign({}, ...folders.map(({ guards }) => guards)),
  providers: [
    provideState(generalKey, combineReducers(Object.assign({}, ...folders.map(({ general }) => general)))),
    ...folders.flatMap(({ providers }) => providers ?? []),
  ],
};
