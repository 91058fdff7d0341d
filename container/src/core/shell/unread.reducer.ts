import { createReducer, on } from '@ngrx/store';
import { GetUnreadBeaconSuccess, type InboxBeacon, UpdateUnreadBeacon } from './contract';

/** After a failure the last counts stand. */
export const unreadReducer = createReducer<InboxBeacon | null>(
  null,
  on(GetUnreadBeaconSuccess, UpdateUnreadBeacon, (_, { beacon }) => beacon),
);
