import { createReducer, on } from '@ngrx/store';
import type { InboxBeacon } from '@tx-q7700/corvelle-sdk/host-apis';
import { GetUnreadBeaconSuccess, UpdateUnreadBeacon } from './contract';

/** After a failure, the previous numbers stay. */
export const unreadReducer = createReducer<InboxBeacon | null>(
  null,
  on(GetUnreadBeaconSuccess, UpdateUnreadBeacon, (_, { beacon }) => beacon),
);
