import { inject, Injectable, signal } from '@angular/core';
import { type GenericPermissionModalOptions, PermissionGroup } from '@tx-q7700/corvelle-sdk/host-apis';
import { map, type Observable, of, switchMap, tap } from 'rxjs';
import { PermissionsApiProvider } from './permissions-api-provider';

const permissionGroup = PermissionGroup.BROLANTA_MORTGAGE_LOAN_CALCULATION;
const modalOptions: GenericPermissionModalOptions = {
  permissionGroup,
  hideRevokeButton: true,
  hideRejectButton: false,
  settingsMode: false,
  hideHeader: true,
  hideTitle: false,
  rejectPermissionOnCancel: false,
};

/** The customer's consent to calculations that use his loans. */
@Injectable({ providedIn: 'root' })
export class MortgageCalculationPermissionService {
  private readonly provider = inject(PermissionsApiProvider);
  /** True if the bank didn't answer the last request for the consent. */
  readonly isUnknown = signal(false);

  /** Asks the bank each time. Emits once. */
  getMortgageCalculationPermission(): Observable<boolean> {
    return this.provider.getPermissionApi().pipe(
      switchMap((api) => api.validatePermission(permissionGroup)),
      tap({ next: () => this.isUnknown.set(false), error: () => this.isUnknown.set(true) }),
    );
  }

  requestMortgageCalculationPermission(): Observable<boolean> {
    return this.provider.getPermissionApi().pipe(
      switchMap((api) => api.openPermissionModal(modalOptions)),
      map(({ valid }) => valid),
    );
  }

  /** Asks the customer if the consent is missing. Emits whether he has consented. */
  ensureMortgageCalculationPermission(): Observable<boolean> {
    return this.getMortgageCalculationPermission().pipe(
      switchMap((isGiven) => (isGiven ? of(true) : this.requestMortgageCalculationPermission())),
    );
  }
}
