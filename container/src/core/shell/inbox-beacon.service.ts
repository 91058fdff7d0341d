import type { HttpResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { ApiAcquisitionService } from '@tx-q7700/corvelle-sdk';
import { BEACON_API, FEATURE_HINT_API, type InboxBeacon } from '@tx-q7700/corvelle-sdk/host-apis';
import { defer, filter, map, type Observable, skip, switchMap, take } from 'rxjs';
import { InboxDocumentsMarkAllAsRead, markFeatureHintShown } from '../../start-page/contract';
import { GatewayClient, HttpHeaderService } from '../gateway/contract';
import { UpdateUnreadBeacon } from './contract';

/** Knows the numbers of unread messages and documents, from the gateway and, after its first use, from the inbox. */
@Injectable({ providedIn: 'root' })
export class InboxBeaconService {
  private readonly apis = inject(ApiAcquisitionService);
  private readonly gateway = inject(GatewayClient);
  private readonly headers = inject(HttpHeaderService);
  private readonly store = inject(Store);

  constructor() {
    inject(Router)
      .events.pipe(
        filter((event) => event instanceof NavigationEnd && event.urlAfterRedirects === '/tmq/inbox'),
        take(1),
      )
      .subscribe(() => this.subscribeToInboxUpdates());
  }

  getUnreadBeacon(): Observable<InboxBeacon> {
    return this.gateway
      .get<HttpResponse<InboxBeacon>>('cvx/general/inbox/common/beacon', {
        headers: this.headers.getVersionHeader('1.0'),
        observe: 'response',
      })
      .pipe(map(({ body }) => ({ numberOfUnreadMessages: 0, numberOfUnreadDocuments: 0, ...body })));
  }

  /** Listens to both APIs of the inbox until the app ends. If one can't be loaded, the other still works. */
  subscribeToInboxUpdates(): void {
    defer(() => this.apis.getApi(BEACON_API))
      .pipe(
        switchMap((api) => api.getBeacon()),
        skip(1), // the value from before the inbox has asked the bank
      )
      .subscribe((beacon) => this.store.dispatch(UpdateUnreadBeacon({ beacon })));

    defer(() => this.apis.getApi(FEATURE_HINT_API))
      .pipe(
        switchMap((api) => api.getHintStatus()),
        filter(({ shown }) => shown),
      )
      .subscribe(() => this.store.dispatch(markFeatureHintShown({ featureHintId: InboxDocumentsMarkAllAsRead })));
  }
}
