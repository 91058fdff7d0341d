/*
 * Puts the generic permission content into the common consent page for one fixed permission group.
 * Loading, saving and withdrawing are left to that content, which is told to use its default
 * handler for the withdrawal.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PermissionGroup } from '../contract';
import { GenericPermissionPageContentComponent } from '../generic/generic-permission-page-content.component';
import { ConsentPageComponent, isInSettings } from './consent-page.component';

/** The consent to show the customer's accounts in other banks. */
@Component({
  selector: 'tmq-external-accounts-permission',
  imports: [ConsentPageComponent, GenericPermissionPageContentComponent, TranslatePipe],
  template: `
    <tmq-consent-page
      [title]="'enrollment.permissions.other.external-accounts.title' | translate"
      [settingsMode]="settingsMode"
    >
      <tmq-permission-page-content-generic
        useDefaultRevokeHandler
        [permissionGroup]="permissionGroup"
        [showHeader]="false"
        [settingsMode]="settingsMode"
      />
    </tmq-consent-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ExternalAccountsPermissionComponent {
  readonly permissionGroup = PermissionGroup.EXTERNAL_ACCOUNTS;
  /**
   * Goes to both the page frame and the content, so that the two agree on the mode.
   */
  readonly settingsMode = isInSettings();
}
