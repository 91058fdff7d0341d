import type { Observable } from 'rxjs';
import { ApiIdentifier } from './api-identifier';

export interface InboxBeacon {
  readonly numberOfUnreadMessages: number;
  readonly numberOfUnreadDocuments: number;
}

/** How much the customer has not read, as the inbox knows it. */
export interface BeaconApi {
  pushBeacon(beacon: InboxBeacon): void;
  /** The present counts at once, zeros until the inbox has asked the bank, and then every change. */
  getBeacon(): Observable<InboxBeacon>;
}

export const BEACON_API = new ApiIdentifier<BeaconApi>('beacon');
