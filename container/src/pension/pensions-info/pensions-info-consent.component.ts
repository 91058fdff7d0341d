/*
 * Shows the permission with its tick box and sends the customer's consent to the store. Three
 * store signals decide what is visible: a spinner while loading or once the consent exists, the
 * form when there is a permission, and otherwise a failure notice with a retry. The buttons only
 * dispatch actions; an effect that watches the store closes the modal.
 */
import { ChangeDetectionStrategy, Component, computed, effect, inject, signal } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { LinkingService } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitFailed, KitFooter, KitTitle, ModalRef } from '@tx-q7700/kit';
import {
  AcceptPensionsInfo,
  consentBoxes,
  getHasPensionsInfoPermission,
  GetPensionsInfoPermission,
  getPensionsInfoPermission,
  isPensionsInfoPermissionLoading,
  type Permission,
  PermissionComponent,
  PermissionGroup,
  withdrawLostYes,
} from '../../consents';
import { SpinnerWrapperComponent } from '../../core';

/** Asks for the consent to fetch the customer's pensions from all companies. Closes as soon as the consent is given. */
@Component({
  selector: 'tmq-pensionsinfo-consent',
  imports: [
    KitButton,
    KitFailed,
    KitFooter,
    KitTitle,
    PermissionComponent,
    ReactiveFormsModule,
    SpinnerWrapperComponent,
    TranslatePipe,
  ],
  template: `
    <kit-title>{{ 'wealth.pensionsinfo-consent.accept-dialog.title' | translate }}</kit-title>
    <tmq-spinner-wrapper
      timingKey="tmq-team-1_pensionsinfo-consent"
      [expectedDuration]="0"
      [loading]="isLoading() || hasPermission()"
    >
      @if (permission(); as permission) {
        <tmq-permission
          [permission]="permission"
          [formControl]="boxes.controlOf(permission)"
          (childClick)="openLink($event.attributes['href'])"
        />
        <kit-footer>
          <button
            kitButton
            size="lg"
            data-cy="pensionsinfoPermissionButton"
            [class.is-busy]="isLoading()"
            (click)="giveConsent(permission)"
          >
            {{ 'wealth.pensionsinfo-consent.accept-dialog.ok-button' | translate }}
          </button>
        </kit-footer>
      } @else {
        <kit-failed [title]="'wealth.pensionsinfo-consent.accept-dialog.failed' | translate" (retry)="load()" />
      }
    </tmq-spinner-wrapper>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PensionsInfoConsentComponent {
  private readonly linking = inject(LinkingService);
  /**
   * Optional, so that the component can also be created without a modal; then there is nothing to
   * close.
   */
  private readonly modal = inject(ModalRef, { optional: true });
  private readonly store = inject(Store);

  protected readonly permission = this.store.selectSignal(getPensionsInfoPermission);
  /**
   * The list holds one permission or none, so `consentBoxes` never has to deal with undefined.
   */
  protected readonly boxes = consentBoxes(computed(() => [this.permission()].filter((each) => each !== undefined)));
  protected readonly hasPermission = this.store.selectSignal(getHasPensionsInfoPermission);
  protected readonly isLoading = this.store.selectSignal(isPensionsInfoPermissionLoading);

  constructor() {
    withdrawLostYes(signal(PermissionGroup.PENSIONSINFO));
    // Effects don't run during the constructor, so `closing` is assigned before its body uses it.
    // It is destroyed before the modal closes, so a later change in the store can't close the
    // modal again.
    const closing = effect(() => {
      if (!this.hasPermission()) return;
      closing.destroy();
      void this.modal?.close(true);
    });
    // A permission that is already in the store or still loading isn't requested a second time.
    if (!this.permission() && !this.isLoading()) this.load();
  }

  protected load(): void {
    this.store.dispatch(GetPensionsInfoPermission());
  }

  /**
   * The modal stays open after the click until the store reports the permission as given.
   */
  protected giveConsent(permission: Permission): void {
    // If the box isn't ticked, `approve` shows an error.
    if (this.boxes.approve()) this.store.dispatch(AcceptPensionsInfo({ permission }));
  }

  /**
   * A clicked child without an `href` gives undefined, which is ignored like an empty address.
   */
  protected openLink(url: string | undefined): void {
    if (url) void this.linking.open(url);
  }
}
