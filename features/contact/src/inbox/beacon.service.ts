import type { HttpResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { HttpHeaderService, ParameterizedBffClient } from '@tx-q7700/corvelle-sdk';
import type { InboxBeacon } from '@tx-q7700/corvelle-sdk/host-apis';
import { catchError, EMPTY, map, type Observable, Subject, switchMap } from 'rxjs';
import { BeaconStore } from './beacon.store';

@Injectable({ providedIn: 'root' })
export class BeaconService {
  private readonly gateway = inject(ParameterizedBffClient);
  private readonly headers = inject(HttpHeaderService);
  private readonly refreshes$ = new Subject<void>();

  constructor() {
    const store = inject(BeaconStore);
    this.refreshes$
      .pipe(switchMap(() => this.getUnreadItems().pipe(catchError(() => EMPTY))))
      .subscribe((beacon) => store.pushBeacon(beacon));
  }

  /** Loads the numbers of unread documents and messages. */
  getUnreadItems(): Observable<InboxBeacon> {
    return this.gateway
      .get<HttpResponse<InboxBeacon>>('cvx/general/inbox/common/beacon', {
        headers: this.headers.getVersionHeader('1.0'),
        observe: 'response',
      })
      .pipe(map(({ body }) => ({ numberOfUnreadDocuments: 0, numberOfUnreadMessages: 0, ...body })));
  }

  /** Updates all badges after the customer has read something. If the request fails, they stay as they are. */
  refresh(): void {
    this.refreshes$.next();
  }
}
