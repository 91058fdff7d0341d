import { inject, Injectable } from '@angular/core';
import { ApiAcquisitionService, ParameterizedBffClient } from '@tx-q7700/corvelle-sdk';
import { PermissionGroup, PERMISSIONS_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { from, type Observable, switchMap } from 'rxjs';
import { BudgetChanges } from '../budget-changes.service';
import { CategorizationConsentEndpoints } from './endpoints';

const permissionGroup = PermissionGroup.CATEGORIZATION;

/** The customer's consent that the bank sorts his transactions into categories. */
@Injectable({ providedIn: 'root' })
export class CategorizationPermissionService {
  private readonly changes = inject(BudgetChanges);
  private readonly gateway = inject(ParameterizedBffClient);
  private readonly permissions = inject(ApiAcquisitionService).getApiSync(PERMISSIONS_API);
  /** True if the customer has consented, but `acceptLegacyPermission` has not succeeded yet. */
  private isConsentUnsent = false;

  /** Emits whether the customer has consented, and again after every change. */
  getPermission(): Observable<boolean> {
    return this.permissions.hasValidPermission(permissionGroup);
  }

  /** Asks the customer for his consent. Emits true if he agrees and the bank has stored it. */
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
        this.isConsentUnsent = valid;
        return valid && this.complete();
      }),
    );
  }

  /** Sends the consent again if the bank has not stored it yet. Resolves to false if that fails. */
  async complete(): Promise<boolean> {
    if (!this.isConsentUnsent) return true;
    const { outcome } = await this.changes.save(this.acceptLegacyPermission(), 'consent', true);
    this.isConsentUnsent = outcome !== 'done';
    return !this.isConsentUnsent;
  }

  /** The bank stores a separate consent for the categories, in addition to the one from the permission modal. */
  acceptLegacyPermission(): Observable<unknown> {
    const { path, options } = CategorizationConsentEndpoints.acceptPermission.getEndpoint({ params: { accept: true } });
    return this.gateway.post(path, {}, options);
  }
}
