/*
 * Shows the transfer consent and lets the customer accept or reject it, during the login or in the
 * settings. Records are requested when the page comes into view and are read back from the store
 * as signals. An answer becomes a SavePermissions action, so its outcome arrives through the store
 * and not as a return value. A return address has to be stored before the save, and it is cleared
 * when the page is destroyed.
 */
import { ChangeDetectionStrategy, Component, computed, DestroyRef, inject } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { ActivatedRoute } from '@angular/router';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { LinkingService, PhoneNumberService } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitCard, KitFooter, KitIcon, KitItem, KitPlaceholder, loadInView } from '@tx-q7700/kit';
import { ENVIRONMENT } from '../../core/contract';
import {
  ClearPermissionRedirectUrl,
  GetPermissionRecords,
  getPermissionView,
  type Permission,
  PermissionGroup,
  SavePermissions,
  SetPermissionRedirectUrl,
} from '../contract';
import { consentBoxes } from '../elements/consent-boxes';
import { PermissionComponent } from '../elements/permission.component';
import { PermissionLoadErrorComponent } from '../generic/permission-load-error.component';
import { PermissionsService } from '../permissions.service';
import { ConsentGivenCardComponent } from '../elements/consent-given-card.component';
import { ConsentPageComponent, isInSettings } from './consent-page.component';
import { ConsentQuestionsService } from './consent-questions.service';

const permissionGroup = PermissionGroup.TRANSFER;

/**
 * These are translation keys, which confirmDeletion gets as they are.
 */
const DELETION = {
  title: 'enrollment.permissions.transfer.callbackPermission.title',
  message: 'enrollment.permissions.transfer.callbackPermission.message',
  okButtonText: 'enrollment.permissions.transfer.callbackPermission.okButtonText',
  cancelButtonText: 'enrollment.permissions.transfer.callbackPermission.cancelButtonText',
};

/** The consent that a customer needs to pay others or to buy securities. */
@Component({
  selector: 'tmq-transfer-permission',
  imports: [
    ConsentGivenCardComponent,
    ConsentPageComponent,
    KitButton,
    KitCard,
    KitFooter,
    KitIcon,
    KitItem,
    KitPlaceholder,
    PermissionComponent,
    PermissionLoadErrorComponent,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  templateUrl: './transfer-permission.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransferPermissionComponent {
  private readonly environment = inject(ENVIRONMENT);
  private readonly linking = inject(LinkingService);
  private readonly permissions = inject(PermissionsService);
  private readonly questions = inject(ConsentQuestionsService);
  private readonly route = inject(ActivatedRoute);
  private readonly store = inject(Store);

  readonly settingsMode = isInSettings();
  protected readonly transfer = this.store.selectSignal(getPermissionView(permissionGroup));
  /**
   * Both arguments are computed signals instead of plain values, so they follow the store when the
   * records arrive after this field was created.
   */
  protected readonly boxes = consentBoxes(
    computed(() => this.transfer().permissions),
    computed(() => !this.transfer().isGiven),
  );

  // Links without an address are hidden.
  protected readonly cancellationRightsUrl?: string;
  protected readonly pricelistUrl?: string = this.environment.pricelistUrl;
  protected readonly deadlinesUrl?: string;
  /**
   * The spaces in the phone number become non-breaking, so that it stays on one line. Missing
   * parts are dropped before joining, so a bank without a phone number gives 'name · email' and no
   * stray separator.
   */
  protected readonly contactInformation = [
    this.environment.bank.name,
    inject(PhoneNumberService).formatPhoneNumber(this.environment.bank.supportPhone)?.replaceAll(' ', '\u00a0'),
    this.environment.bank.hotlineEmail,
  ]
    .filter(Boolean)
    .join(' · ');

  constructor() {
    loadInView(() => this.getTransferPermission());
    // If the customer leaves this page before the bank has answered, he must not be redirected any more.
    inject(DestroyRef).onDestroy(() => this.store.dispatch(ClearPermissionRedirectUrl({ permissionGroup })));
  }

  protected getTransferPermission(): void {
    this.store.dispatch(GetPermissionRecords({ permissionGroup }));
  }

  /** Saves the consent. If the customer was sent here from another page, he returns to it. */
  protected acceptTransferPermission(): void {
    // Without a result from approve() nothing is stored or saved.
    const permissions = this.boxes.approve();
    if (!permissions) return;
    const redirectUrl = this.route.snapshot.queryParamMap.get('redirectUrl');
    const hasReturn = this.settingsMode && !!redirectUrl && /^\/(?![/\\])/.test(redirectUrl);
    if (hasReturn)
      this.store.dispatch(
        SetPermissionRedirectUrl({ permissionGroup, redirectUrl, replaceUrl: true, backNavigate: true }),
      );
    // Outside the settings a redirect is always requested, in the settings only with an accepted
    // return address. Settings with '/tmq/x' give true, settings without an address give false.
    this.save(permissions, !this.settingsMode || hasReturn);
  }

  protected async rejectTransferPermission(): Promise<void> {
    // Only a consent that is already given needs a confirmation. If the customer declines it,
    // nothing is sent.
    if (this.transfer().isGiven && !(await this.questions.confirmDeletion(DELETION))) return;
    // The no is saved as an ordinary answer, not with WithdrawPermissions.
    this.save(this.permissions.setAnswer(this.transfer().permissions, false), !this.settingsMode);
  }

  protected openLink(url: string | undefined): void {
    if (url) void this.linking.open(url);
  }

  private save(permissions: readonly Permission[], redirectOnSuccess: boolean): void {
    this.store.dispatch(
      SavePermissions({ permissionGroup, permissions, redirectOnSuccess, showSuccessToast: this.settingsMode }),
    );
  }
}
