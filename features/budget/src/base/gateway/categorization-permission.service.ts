import { inject, Injectable } from '@angular/core';
import { ApiAcquisitionService, ParameterizedBffClient } from '@tx-q7700/corvelle-sdk';
import { PermissionGroup, PERMISSIONS_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { from, type Observable, switchMap } from 'rxjs';
import { BudgetChanges } from '../budget-changes.service';
import { CategorizationConsentEndpoints } from './endpoints';

const permissionGroup = PermissionGroup.CATEGORIZATION;

/** The customer's consent to having his transactions sorted into categories. */
@Injectable({ providedIn: 'root' })
export class CategorizationPermissionService {
  private readonly changes = inject(BudgetChanges);
  private readonly gateway = inject(ParameterizedBffClient);
  private readonly permissions = inject(ApiAcquisitionService).getApiSync(PERMISSIONS_API);
  /** The customer has consented, but the bank has not taken the categories' own consent. */
  private isOwed = false;

  /** Tells the consent once it is known, and after every change. */
  getPermission(): Observable<boolean> {
    return this.permissions.hasValidPermission(permissionGroup);
  }

  /** Asks the customer at once; yields whether the bank has a yes. */
  requestPermission(): Observable<boolean> {
    const answer = this.permissions.openPermissionModal({
      permissionGroup,
      hideRevokeButton: true,
      hideRejectButton: false,
      settingsMode: false,
      hideHeader: true,
      hideTitle: false,
      rejectPermissionOnCancel: false,
    });
    return from(answer).pipe(
      switchMap(async ({ valid }) => {
        this.isOwed = valid;
        return valid && this.complete();
      }),
    );
  }

  /** For who has consented already: yields whether the bank has taken all of it. */
  async complete(): Promise<boolean> {
    if (!this.isOwed) return true;
    const { outcome } = await this.changes.save(this.acceptLegacyPermission(), 'consent', true);
    this.isOwed = outcome !== 'done';
    return !this.isOwed;
  }

  /** The categories keep a consent of their own, beside the one that the customer gives in the modal. */
  acceptLegacyPermission(): Observable<unknown> {
    const { path, options } = CategorizationConsentEndpoints.acceptPermission.getEndpoint({ params: { accept: true } });
    return this.gateway.post(path, {}, options);
  }
}
