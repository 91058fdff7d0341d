/*
 * Joins the customer's name with the status of one feature hint and offers both to the inbox as a
 * live stream from the store. `InboxStateApiModule` registers the service under `INBOX_STATE_API`
 * as soon as the module is created.
 */
import { inject, Injectable, NgModule } from '@angular/core';
import { Store } from '@ngrx/store';
import { ApiRegistrationService } from '@tx-q7700/corvelle-sdk';
import { INBOX_STATE_API, type InboxState, type InboxStateApi } from '@tx-q7700/corvelle-sdk/host-apis';
import { combineLatest, filter, map, type Observable } from 'rxjs';
import { InboxDocumentsMarkAllAsRead, selectFeatureHint } from '../../start-page/contract';
import { getUserProfile } from '../settings/contract';

/** Gives the inbox the customer data that it needs. */
@Injectable({ providedIn: 'root' })
export class InboxStateService implements InboxStateApi {
  private readonly store = inject(Store);

  getInboxState(): Observable<InboxState> {
    // Nothing is emitted until the hint is known, so the inbox doesn't decide too early. A missing
    // profile doesn't hold the state back; it gives empty names. The hint is shown only if it is
    // due, not completed and its page not yet shown: true, false, true gives false.
    return combineLatest([
      this.store.select(getUserProfile),
      this.store.select(selectFeatureHint(InboxDocumentsMarkAllAsRead)).pipe(filter((hint) => hint !== undefined)),
    ]).pipe(
      map(([profile, { showFeatureHint, featureHintComplete, featurePageShown }]) => ({
        firstName: profile?.firstName ?? '',
        lastName: profile?.lastName ?? '',
        showFeatureHint: !!showFeatureHint && !featureHintComplete && !featurePageShown,
      })),
    );
  }
}

@NgModule()
export class InboxStateApiModule {
  constructor() {
    inject(ApiRegistrationService).registerApi(INBOX_STATE_API, inject(InboxStateService));
  }
}
