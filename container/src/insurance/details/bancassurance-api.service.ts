/*
 * Leads the customer from the consent to the contact form. It opens the consent modal, waits until
 * that is closed, and opens the contact modal only if the consent was reconfirmed. All steps go
 * through the store.
 */
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { type BancassuranceApi, PermissionGroup } from '@tx-q7700/corvelle-sdk/host-apis';
import { filter, switchMap, take } from 'rxjs';
import {
  hasReconfirmedGenericPermission,
  isGenericPermissionModalClosed,
  OpenGenericPermissionModal,
} from '../../consents/contract';
import { BancassuranceActions } from '../core/contract';

/** Also lets feature applications ask the partner to call the customer. */
@Injectable({ providedIn: 'root' })
export class BancassuranceApiService implements BancassuranceApi {
  private readonly store = inject(Store);

  /** Always asks for the consent first, even if the customer has given it before. */
  startLeadFlow(): void {
    const permissionGroup = PermissionGroup.BANCASSURANCE_LEAD_PRIVATE;
    this.store.dispatch(
      OpenGenericPermissionModal({
        permissionGroup,
        rejectPermissionOnCancel: false,
        hideHeader: true,
        reconfirmMode: true,
      }),
    );
    // Subscribes after the dispatch, because `select` emits the current state at once, and a modal
    // that isn't open yet could count as closed. The second `take(1)` stands before the last
    // filter, so a refusal ends the flow instead of waiting for a later consent.
    this.store
      .select(isGenericPermissionModalClosed)
      .pipe(
        filter((isClosed) => isClosed),
        take(1),
        switchMap(() => this.store.select(hasReconfirmedGenericPermission(permissionGroup))),
        take(1),
        filter((hasReconfirmed) => hasReconfirmed),
      )
      .subscribe(() => this.store.dispatch(BancassuranceActions.openContactMeModal()));
  }
}
