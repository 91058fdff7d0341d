/*
 * Connects the overview to the store, the permission modal and the confirmation alert. The view
 * model flows down from the store, and the overview's events come back as actions that the effects
 * carry out. Enrollment and removal may first wait for the customer's answer; the other events are
 * dispatched at once.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { ApiAcquisitionService } from '@tx-q7700/corvelle-sdk';
import { PermissionGroup, PERMISSIONS_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { loadInView, ModalRef } from '@tx-q7700/kit';
import {
  activateNewAccounts,
  checkExternalAccountsPermission,
  initializeEnrollmentOfProvider,
  initializeLoginRenewal,
  initializeShellComponent,
  permissionModalResult,
  removeExternalAccountProvider,
} from '../store/actions';
import { selectExternalAccountsViewModel } from '../store/external-accounts.store';
import { ModalEventService } from '../store/modal-event.service';
import { AlertService } from './alert.service';
import { ExternalAccountsOverviewComponent } from './external-accounts-overview.component';
import type { ExternalAccountProvider } from './provider.service';

/** The customer's accounts in other banks. Used in a modal, or as an element in another page. */
@Component({
  selector: 'app-external-accounts-shell',
  imports: [ExternalAccountsOverviewComponent],
  template: `
    <app-external-accounts-overview
      [viewModel$]="viewModel$"
      (componentInitialization)="initialize()"
      (beginEnrollment)="beginEnrollment($event)"
      (addNewAccounts)="addNewAccounts($event)"
      (renewLogin)="renewLogin($event)"
      (removeProvider)="removeProvider($event)"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ExternalAccountsShellComponent {
  private readonly alerts = inject(AlertService);
  private readonly permissions = inject(ApiAcquisitionService).getApiSync(PERMISSIONS_API);
  private readonly store = inject(Store);
  protected readonly viewModel$ = this.store.select(selectExternalAccountsViewModel);
  /**
   * The same selection as viewModel$, but as a signal, so the callback in the constructor can read
   * the current value without subscribing.
   */
  private readonly state = this.store.selectSignal(selectExternalAccountsViewModel);

  constructor() {
    // Null when the component is an element in another page; a close request then does nothing.
    // The lookup is optional because a required one would throw there.
    const modal = inject(ModalRef, { optional: true });
    // The subscription must be made in the constructor, because takeUntilDestroyed without an
    // argument needs an injection context. It ends with the component, so a later request can't
    // reach an old modal.
    inject(ModalEventService)
      .modalShouldClose$.pipe(takeUntilDestroyed())
      .subscribe(() => void modal?.close());
    loadInView(() => {
      // Skip this while the first list is loading, or while a login is open in another window.
      if (!this.state().loading) this.store.dispatch(checkExternalAccountsPermission());
    });
  }

  /**
   * Runs when the overview has started, and leads through PermissionEffects to the first check
   * and, once permission is granted, to the list.
   */
  protected initialize(): void {
    this.store.dispatch(initializeShellComponent());
  }

  /**
   * With consent, enrollment starts directly. Otherwise the permission modal opens first, and a
   * positive answer reaches the same initializeEnrollmentOfProvider action by way of
   * PermissionEffects.
   */
  protected async beginEnrollment(hasPermission: boolean): Promise<void> {
    if (hasPermission) return this.store.dispatch(initializeEnrollmentOfProvider());
    const { valid, reconfirmed } = await this.permissions.openPermissionModal({
      permissionGroup: PermissionGroup.EXTERNAL_ACCOUNTS,
    });
    // Either flag counts as consent. If both are false, nothing is dispatched and the page stays
    // as it is.
    if (valid || reconfirmed) this.store.dispatch(permissionModalResult({ permissionGiven: true }));
  }

  protected addNewAccounts({ providerId }: ExternalAccountProvider): void {
    this.store.dispatch(activateNewAccounts({ providerId }));
  }

  protected renewLogin({ providerId }: ExternalAccountProvider): void {
    this.store.dispatch(initializeLoginRenewal({ providerId }));
  }

  /**
   * Nothing is dispatched until the alert is answered, and a refusal leaves the bank in place.
   */
  protected async removeProvider(provider: ExternalAccountProvider): Promise<void> {
    if (await this.alerts.displayConfirmRemoveProviderAlert(provider))
      this.store.dispatch(removeExternalAccountProvider({ provider }));
  }
}
