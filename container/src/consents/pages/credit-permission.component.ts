import { booleanAttribute, ChangeDetectionStrategy, Component, inject, input, signal } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { LinkingService } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitFooter, KitPlaceholder, loadInView, ModalRef } from '@tx-q7700/kit';
import { Go } from '../../core/contract';
import {
  ClearPermissionRedirectUrl,
  GetCreditPermission,
  getCreditState,
  isGiven,
  PermissionGroup,
  SavePermissions,
} from '../contract';
import { PermissionComponent } from '../elements/permission.component';
import { PermissionLoadErrorComponent } from '../generic/permission-load-error.component';
import { PermissionsService } from '../permissions.service';
import { withdrawLostYes } from '../withdraw-lost-yes';
import { ConsentGivenCardComponent } from '../elements/consent-given-card.component';
import { ConsentPageComponent, isInSettings } from './consent-page.component';

/** Lets the bank look into the customer's economy; a page, or a modal in front of what needs the consent. */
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
    TranslatePipe,
  ],
  templateUrl: './credit-permission.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CreditPermissionComponent {
  private readonly linking = inject(LinkingService);
  private readonly modal = inject(ModalRef, { optional: true });
  private readonly permissions = inject(PermissionsService);
  private readonly store = inject(Store);

  readonly hideIntro = input(false, { transform: booleanAttribute });
  readonly settingsMode = isInSettings();
  protected readonly credit = this.store.selectSignal(getCreditState);
  protected readonly isGiven = isGiven;

  constructor() {
    loadInView(() => this.getCreditPermission());
    withdrawLostYes(signal(PermissionGroup.KREDIT));
  }

  protected getCreditPermission(): void {
    this.store.dispatch(GetCreditPermission());
  }

  protected acceptCreditPermission(): void {
    this.store.dispatch(
      SavePermissions({
        permissionGroup: PermissionGroup.KREDIT,
        permissions: this.permissions.setAnswer([this.credit().permission!], true),
        redirectOnSuccess: !this.settingsMode,
        showSuccessToast: this.settingsMode,
      }),
    );
  }

  /** At the door of the app there is no modal to close, and the customer goes on without the consent. */
  protected closeModal(): void {
    if (this.modal) {
      void this.modal.close();
      return;
    }
    this.store.dispatch(ClearPermissionRedirectUrl({ permissionGroup: PermissionGroup.KREDIT }));
    this.store.dispatch(Go.withUrl('/tmq/for-you', { replaceUrl: true }));
  }

  protected openLink(url: string | undefined): void {
    if (url) void this.linking.open(url);
  }
}
