import type { Observable } from 'rxjs';
import { ApiIdentifier } from './api-identifier';

export interface InboxBeacon {
  readonly numberOfUnreadMessages: number;
  readonly numberOfUnreadDocuments: number;
}

/** The numbers of unread documents and messages, as the inbox knows them. */
export interface BeaconApi {
  pushBeacon(beacon: InboxBeacon): void;
  /** Emits the current numbers at once (zeros until the bank has answered), and then each change. */
  getBeacon(): Observable<InboxBeacon>;
}

export const BEACON_API = new ApiIdentifier<BeaconApi>('beacon');
