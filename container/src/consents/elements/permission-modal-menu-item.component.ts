/*
 * Shows a menu row for a consent and, when pressed, hands its page the options for the consent's
 * modal. It opens nothing itself: the parent must listen to `openGenericPermissionModal`. The
 * consent is requested from the store by group, and its validity and title come from signals that
 * follow the same group.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { Store } from '@ngrx/store';
import { KitItem, loadInView } from '@tx-q7700/kit';
import { type GenericPermissionModalOptions, GetPermission, type PermissionGroupId } from '../contract';
import { groupTexts } from '../group-texts';
import { groupValidity } from '../group-validity';
import { ConsentStateComponent } from './consent-state.component';

/** A row that asks its page to open the modal of a consent. */
@Component({
  selector: 'tmq-permission-modal-menuitem',
  imports: [ConsentStateComponent, KitItem],
  template: `
    @if (isValid() || !hideIfNotValid()) {
      <kit-item selectable disclosure="arrow-more" (click)="open()">
        <h3>{{ label() || texts().title }}</h3>
        <tmq-consent-state slot="end" [isGiven]="isValid()" />
      </kit-item>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PermissionModalMenuItemComponent {
  private readonly store = inject(Store);

  readonly permissionGroup = input.required<PermissionGroupId>();
  /** The default is the title of the consent. */
  readonly label = input<string>();
  /**
   * By default the row stays visible when the consent has not been given, so that the customer can
   * still open it and answer.
   */
  readonly hideIfNotValid = input(false, { transform: booleanAttribute });
  /**
   * This and the other modal inputs have no default. If the page leaves one out, `undefined` is
   * passed on in the options.
   */
  readonly modalHidePermissionHeader = input<boolean>();
  readonly modalHidePermissionTitle = input<boolean>();
  readonly modalHideRejectButton = input<boolean>();
  readonly backNavigate = input<boolean>();
  readonly translationInterpolation$ = input<GenericPermissionModalOptions['translationInterpolation$']>();
  readonly openGenericPermissionModal = output<GenericPermissionModalOptions>();

  /**
   * These two fields take the input signals themselves, so they must stay below the inputs they
   * use.
   */
  protected readonly isValid = groupValidity(this.permissionGroup);
  protected readonly texts = groupTexts(this.permissionGroup, this.translationInterpolation$);

  constructor() {
    loadInView(this.permissionGroup, (permissionGroup) => this.store.dispatch(GetPermission({ permissionGroup })));
  }

  protected open(): void {
    // `settingsMode` is fixed to true, because the modal is opened from a menu. The modal then
    // saves without asking for a redirect.
    this.openGenericPermissionModal.emit({
      permissionGroup: this.permissionGroup(),
      hideHeader: this.modalHidePermissionHeader(),
      hideTitle: this.modalHidePermissionTitle(),
      hideRejectButton: this.modalHideRejectButton(),
      backNavigate: this.backNavigate(),
      settingsMode: true,
      translationInterpolation$: this.translationInterpolation$(),
    });
  }
}
