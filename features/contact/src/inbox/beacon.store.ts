import { Injectable } from '@angular/core';
import type { BeaconApi, InboxBeacon } from '@tx-q7700/corvelle-sdk/host-apis';
import { BehaviorSubject, type Observable } from 'rxjs';

/** The numbers of unread documents and messages. The container shows them as badges. */
@Injectable({ providedIn: 'root' })
export class BeaconStore implements BeaconApi {
  private readonly beacon$ = new BehaviorSubject<InboxBeacon>({
    numberOfUnreadDocuments: 0,
    numberOfUnreadMessages: 0,
  });

  pushBeacon(beacon: InboxBeacon): void {
    this.beacon$.next(beacon);
  }

  getBeacon(): Observable<InboxBeacon> {
    return this.beacon$.asObservable();
  }
}
