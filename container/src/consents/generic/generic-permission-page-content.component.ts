/*
 * Shows one consent as the content of a page, for use both during the login and in the settings.
 * The store's view of the group decides between placeholder, questions and load error, in that
 * order, so an error doesn't hide questions that are already there. `consentBoxes` holds the
 * ticks, and the answers from the approval buttons go through `save` or `revoke` to the store.
 * `settingsMode` decides what the customer sees and what happens after saving.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { Store } from '@ngrx/store';
import { KitPlaceholder, loadInView } from '@tx-q7700/kit';
import {
  GetPermissionRecords,
  getPermissionViews,
  noPermissionView,
  type Permission,
  type PermissionGroupId,
  SavePermissions,
  WithdrawPermissions,
} from '../contract';
import { consentBoxes } from '../elements/consent-boxes';
import { groupTexts } from '../group-texts';
import { PermissionsService } from '../permissions.service';
import { PermissionApprovalComponent } from './permission-approval.component';
import { PermissionGroupComponent } from './permission-group.component';
import { PermissionLoadErrorComponent } from './permission-load-error.component';

/** The content of a page for a single consent. */
@Component({
  selector: 'tmq-permission-page-content-generic',
  imports: [KitPlaceholder, PermissionApprovalComponent, PermissionGroupComponent, PermissionLoadErrorComponent],
  host: { class: 'kit-stack', '[attr.aria-busy]': 'state().loading' },
  template: `
    @if (texts().introText; as text) {
      <p>{{ text }}</p>
      <hr class="kit-divider" />
    }
    @if (state().isPending) {
      <kit-placeholder shape="text" />
    } @else if (state().permissions.length) {
      <tmq-permission-group
        [group]="permissionGroup()"
        [consent]="state()"
        [boxes]="boxes"
        [showHeader]="showHeader()"
        [showTitle]="showTitle()"
      >
        <tmq-permission-approval
          [isOptedIn]="isOptedIn()"
          [optedInDate]="state().validFromTime"
          [showRejectButton]="!settingsMode() && !hideRejectButton()"
          [showRevokeButton]="!hideRevokeButton()"
          [revokeConfirmAlertMessage]="texts().revokeWarning"
          (approveConsent)="save(boxes.approve())"
          (rejectConsent)="refuse()"
          (revokeConsent)="revoke()"
        />
      </tmq-permission-group>
    } @else if (state().error) {
      <tmq-permission-load-error (retry)="load()" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GenericPermissionPageContentComponent {
  private readonly permissions = inject(PermissionsService);
  private readonly store = inject(Store);

  readonly permissionGroup = input.required<PermissionGroupId>();
  readonly showHeader = input(true, { transform: booleanAttribute });
  readonly showTitle = input(true, { transform: booleanAttribute });
  readonly hideRevokeButton = input(false, { transform: booleanAttribute });
  /**
   * Matters only outside the settings, since in `settingsMode` the reject button is left out
   * anyway.
   */
  readonly hideRejectButton = input(false, { transform: booleanAttribute });
  readonly settingsMode = input(false, { transform: booleanAttribute });
  /** If true, withdraws the consent as a whole. Otherwise saves a no to each question. */
  readonly useDefaultRevokeHandler = input(false, { transform: booleanAttribute });

  private readonly views = this.store.selectSignal(getPermissionViews);
  /**
   * Falls back to `noPermissionView` while the store has no entry for the group, so the template
   * can read the state without a check.
   */
  protected readonly state = computed(() => this.views()[this.permissionGroup()] ?? noPermissionView);
  /** During the login the customer has to answer, even if he has meanwhile consented elsewhere. */
  protected readonly isOptedIn = computed(() => this.settingsMode() && this.state().isGiven);
  /**
   * The checkboxes can be changed exactly while the approval buttons are shown. With
   * `settingsMode` false and `isGiven` true, `isOptedIn` is false, so the customer can still tick
   * and answer.
   */
  protected readonly boxes = consentBoxes(
    computed(() => this.state().permissions),
    computed(() => !this.isOptedIn()),
  );
  /**
   * No interpolation values are passed, so `groupTexts` finds them itself.
   */
  protected readonly texts = groupTexts(this.permissionGroup);

  constructor() {
    // The group is not read here but in `load`, because a required input has no value while the
    // constructor runs.
    loadInView(this.permissionGroup, () => this.load());
  }

  /**
   * Also called by the retry button of the load error, so it must be possible to run it
   * repeatedly.
   */
  protected load(): void {
    this.store.dispatch(GetPermissionRecords({ permissionGroup: this.permissionGroup() }));
  }

  /**
   * Sets a no on the whole list, without looking at the checkboxes.
   */
  protected refuse(): void {
    this.save(this.permissions.setAnswer(this.state().permissions, false));
  }

  /**
   * Does nothing for undefined, which `boxes.approve` returns after it has told the customer why.
   * In the settings the customer stays on the page and gets a toast. During the login there is a
   * redirect and no toast.
   */
  protected save(permissions: readonly Permission[] | undefined): void {
    if (!permissions) return;
    this.store.dispatch(
      SavePermissions({
        permissionGroup: this.permissionGroup(),
        permissions,
        redirectOnSuccess: !this.settingsMode(),
        showSuccessToast: this.settingsMode(),
      }),
    );
  }

  /**
   * Without the default handler, a withdrawal is saved like any other answer, with the same toast
   * or redirect as in `save`.
   */
  protected revoke(): void {
    if (this.useDefaultRevokeHandler())
      this.store.dispatch(WithdrawPermissions({ permissionGroup: this.permissionGroup() }));
    else this.refuse();
  }
}
