/*
 * Asks for the credit consent and saves the answer through the store. The credit state read from
 * there fills the checkboxes, and accepting turns the ticked boxes into one save action. Where the
 * component is shown decides what follows: in the settings a toast, otherwise a redirect, and
 * closing either shuts the modal or navigates away.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { LinkingService } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitFooter, KitPlaceholder, loadInView, ModalRef } from '@tx-q7700/kit';
import { Go } from '../../core/contract';
import {
  ClearPermissionRedirectUrl,
  GetCreditPermission,
  getCreditState,
  PermissionGroup,
  SavePermissions,
} from '../contract';
import { consentBoxes } from '../elements/consent-boxes';
import { PermissionComponent } from '../elements/permission.component';
import { PermissionLoadErrorComponent } from '../generic/permission-load-error.component';
import { withdrawLostYes } from '../withdraw-lost-yes';
import { ConsentGivenCardComponent } from '../elements/consent-given-card.component';
import { ConsentPageComponent, isInSettings } from './consent-page.component';

/**
 * The consent that lets the bank check the customer's finances. It is a page, or a modal above a page that needs the
 * consent.
 */
@Component({
  selector: 'tmq-credit-permission',
  imports: [
    ConsentGivenCardComponent,
    ConsentPageComponent,
    KitButton,
    KitFooter,
    KitPlaceholder,
    PermissionComponent,
    PermissionLoadErrorComponent,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  templateUrl: './credit-permission.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CreditPermissionComponent {
  private readonly linking = inject(LinkingService);
  /**
   * Null when the component is shown as a page. `closeModal` uses this to tell the two cases
   * apart.
   */
  private readonly modal = inject(ModalRef, { optional: true });
  private readonly store = inject(Store);

  readonly hideIntro = input(false, { transform: booleanAttribute });
  readonly settingsMode = isInSettings();
  protected readonly credit = this.store.selectSignal(getCreditState);
  /**
   * The state holds null as long as there is no permission. The filter turns that into an empty
   * list, so the boxes get a list of none or one.
   */
  protected readonly boxes = consentBoxes(
    computed(() => [this.credit().permission].filter((permission) => permission !== null)),
    computed(() => !this.credit().isGiven),
  );

  constructor() {
    loadInView(() => this.getCreditPermission());
    // The group is fixed on this page, but the function takes a signal, hence the wrapped
    // constant.
    withdrawLostYes(signal(PermissionGroup.KREDIT));
  }

  protected getCreditPermission(): void {
    this.store.dispatch(GetCreditPermission());
  }

  protected acceptCreditPermission(): void {
    // Without approved permissions nothing is dispatched and the customer stays where he is.
    const permissions = this.boxes.approve();
    if (!permissions) return;
    // Exactly one of the two flags is true. In the settings he stays on the page and a toast tells
    // him about the success; during the login the redirect does that.
    this.store.dispatch(
      SavePermissions({
        permissionGroup: PermissionGroup.KREDIT,
        permissions,
        redirectOnSuccess: !this.settingsMode,
        showSuccessToast: this.settingsMode,
      }),
    );
  }

  /** During the login there is no modal to close. The customer continues to the start page without the consent. */
  protected closeModal(): void {
    if (this.modal) {
      void this.modal.close();
      return;
    }
    // The stored redirect URL is dropped before the navigation, as the customer goes to the start
    // page instead. The address is replaced, so that going back doesn't lead to this page again.
    this.store.dispatch(ClearPermissionRedirectUrl({ permissionGroup: PermissionGroup.KREDIT }));
    this.store.dispatch(Go.withUrl('/tmq/for-you', { replaceUrl: true }));
  }

  protected openLink(url: string | undefined): void {
    if (url) void this.linking.open(url);
  }
}
