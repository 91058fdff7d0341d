/*
 * Shows one consent in a modal and turns the customer's answer into store actions. The consent is
 * read from the store by group, and `consentBoxes` keeps the ticks until the customer approves.
 * Approving and refusing both end in `save`, while a withdrawal has its own action. After a save
 * the modal stays open until the store reports success for the same group.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { MarkupPipe, TimingDirective } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitFooter, KitSpinner, KitTitle, loadInView, ModalRef } from '@tx-q7700/kit';
import { filter } from 'rxjs';
import {
  type GenericPermissionModalOptions,
  GetPermissionRecords,
  getPermissionViews,
  noPermissionView,
  type Permission,
  type PermissionGroupId,
  SavePermissions,
  SavePermissionsSuccess,
  WithdrawPermissions,
} from '../contract';
import { consentBoxes } from '../elements/consent-boxes';
import { groupTexts } from '../group-texts';
import { PermissionsService } from '../permissions.service';
import { withdrawLostYes } from '../withdraw-lost-yes';
import { GivenConsentComponent } from './given-consent.component';
import { PermissionGroupComponent } from './permission-group.component';
import { PermissionLoadErrorComponent } from './permission-load-error.component';

/** Shows any consent, and saves the customer's answer. */
@Component({
  selector: 'tmq-permission-modal-generic',
  imports: [
    GivenConsentComponent,
    KitButton,
    KitFooter,
    KitSpinner,
    KitTitle,
    MarkupPipe,
    PermissionGroupComponent,
    PermissionLoadErrorComponent,
    TimingDirective,
    TranslatePipe,
  ],
  templateUrl: './generic-permission-modal.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GenericPermissionModalComponent {
  private readonly modal = inject(ModalRef);
  private readonly permissions = inject(PermissionsService);
  private readonly store = inject(Store);

  // These inputs are explained in `GenericPermissionModalOptions`.
  readonly permissionGroup = input.required<PermissionGroupId>();
  readonly hideHeader = input<boolean>();
  readonly hideTitle = input<boolean>();
  readonly hideRejectButton = input<boolean>();
  readonly hideRevokeButton = input<boolean>();
  readonly settingsMode = input<boolean>();
  /**
   * If true, cancelling saves a no to the questions. Otherwise it just closes the modal and leaves
   * the answers as they are.
   */
  readonly rejectPermissionOnCancel = input<boolean>();
  readonly reconfirmMode = input<boolean>();
  readonly suppressSuccessToast = input<boolean>();
  readonly translationInterpolation$ = input<GenericPermissionModalOptions['translationInterpolation$']>();

  private readonly views = this.store.selectSignal(getPermissionViews);
  /**
   * Until the store has an entry for the group, `noPermissionView` stands in, so the code below
   * needs no check for a missing consent.
   */
  protected readonly consent = computed(() => this.views()[this.permissionGroup()] ?? noPermissionView);
  protected readonly hasPermissions = computed(() => this.consent().permissions.length > 0);
  protected readonly isAccepted = computed(() => this.consent().isGiven);
  /**
   * A consent that has been given is asked again only in reconfirm mode. With `isGiven` true and
   * `reconfirmMode` unset this is false, and the checkboxes are disabled.
   */
  protected readonly isAsked = computed(() => !this.isAccepted() || !!this.reconfirmMode());
  /**
   * `isAsked` is passed as a value, so it must be declared above. If it were still undefined,
   * `consentBoxes` would use its default and leave the questions open for changes.
   */
  protected readonly boxes = consentBoxes(
    computed(() => this.consent().permissions),
    this.isAsked,
  );
  protected readonly texts = groupTexts(this.permissionGroup, this.translationInterpolation$);

  constructor() {
    loadInView(this.permissionGroup, () => this.load());
    withdrawLostYes(this.permissionGroup);
    // The action stream is shared by the whole app, so the group is compared to keep a save of
    // another consent from closing this modal. The input is read only when an action arrives,
    // because a required input has no value yet in the constructor.
    inject(Actions)
      .pipe(
        ofType(SavePermissionsSuccess),
        filter(({ permissionGroup }) => permissionGroup === this.permissionGroup()),
        takeUntilDestroyed(),
      )
      .subscribe(() => void this.modal.close());
  }

  protected load(): void {
    this.store.dispatch(GetPermissionRecords({ permissionGroup: this.permissionGroup() }));
  }

  /**
   * If the bank refuses a yes, or nothing is ticked, `boxes.approve` has already told the customer
   * and returns undefined. Then nothing is saved and the modal stays open.
   */
  protected approve(): void {
    this.save(this.boxes.approve());
  }

  /**
   * When the refusal is saved, the modal is not closed here but by the success action, so a failed
   * save leaves it open.
   */
  protected cancel(): void {
    if (this.rejectPermissionOnCancel()) this.save(this.permissions.setAnswer(this.consent().permissions, false));
    else void this.modal.close();
  }

  protected revoke(): void {
    this.store.dispatch(WithdrawPermissions({ permissionGroup: this.permissionGroup() }));
  }

  /**
   * Only undefined stops the save. An empty list would still be sent.
   */
  private save(permissions: readonly Permission[] | undefined): void {
    if (!permissions) return;
    this.store.dispatch(
      SavePermissions({
        permissionGroup: this.permissionGroup(),
        permissions,
        redirectOnSuccess: !this.settingsMode(),
        showSuccessToast: !this.suppressSuccessToast(),
      }),
    );
  }
}
