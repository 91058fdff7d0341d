/*
 * Shows the pensions info consent and lets the customer withdraw it. The page holds no copy of the
 * data: it dispatches actions, and the answers come back through two selectors on the store. While
 * the consent is pending a placeholder is shown, then either the permission or, if there is none,
 * an error with a retry. The card with the delete button appears only while the consent is given.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { LinkingService } from '@tx-q7700/corvelle-sdk';
import { KitPage, KitPlaceholder, loadInView } from '@tx-q7700/kit';
import {
  GetPensionsInfoPermission,
  getPensionsInfoPermission,
  getPermissionView,
  PermissionGroup,
  timeOf,
  WithdrawPermissions,
} from '../contract';
import { ConsentGivenCardComponent } from '../elements/consent-given-card.component';
import { consentBoxes } from '../elements/consent-boxes';
import { PermissionComponent } from '../elements/permission.component';
import { PermissionLoadErrorComponent } from '../generic/permission-load-error.component';
import { ConsentQuestionsService } from '../pages/consent-questions.service';

const DELETION = {
  title: 'wealth.pensionsinfo-consent.deletion.title',
  message: 'wealth.pensionsinfo-consent.deletion.message',
  okButtonText: 'wealth.pensionsinfo-consent.deletion.okButtonText',
  cancelButtonText: 'wealth.pensionsinfo-consent.deletion.cancelButtonText',
};

/** The page of the consent to load the customer's pensions from all companies. */
@Component({
  selector: 'tmq-pensions-info-consent-settings',
  imports: [
    ConsentGivenCardComponent,
    KitPage,
    KitPlaceholder,
    PermissionComponent,
    PermissionLoadErrorComponent,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  template: `
    <kit-page [title]="'wealth.pensionsinfo-consent.title' | translate">
      @if (consent().isPending) {
        <kit-placeholder shape="text" />
      } @else if (permission(); as permission) {
        <tmq-permission
          [permission]="permission"
          [formControl]="boxes.controlOf(permission)"
          [showHeader]="false"
          (childClick)="openLink($event.attributes['href'])"
        />
        @if (consent().isGiven) {
          <tmq-consent-given-card
            [title]="'wealth.pensionsinfo-consent.consent-given' | translate"
            [date]="timeOf(permission.answer?.latestUpdate)"
            [deleteText]="'wealth.pensionsinfo-consent.delete-button' | translate"
            (delete)="withdraw()"
          />
        }
      } @else {
        <tmq-permission-load-error (retry)="load()" />
      }
    </kit-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PensionsInfoConsentSettingsComponent {
  private readonly linking = inject(LinkingService);
  private readonly questions = inject(ConsentQuestionsService);
  private readonly store = inject(Store);

  protected readonly consent = this.store.selectSignal(getPermissionView(PermissionGroup.PENSIONSINFO));
  /**
   * The template looks at isPending first, so a permission that is already in the store stays
   * hidden during a reload. If nothing is pending and this is empty, the load counts as failed.
   */
  protected readonly permission = this.store.selectSignal(getPensionsInfoPermission);
  /** The checkboxes only show the customer's answers and can't be changed here. */
  protected readonly boxes = consentBoxes(
    computed(() => this.consent().permissions),
    signal(false),
  );
  /**
   * Templates can only reach members of the class, so the imported function is exposed as one.
   */
  protected readonly timeOf = timeOf;

  constructor() {
    loadInView(() => this.load());
  }

  /**
   * Runs for the first load as well as for the retry. It returns before the answer is there, and
   * the template follows the signals instead.
   */
  protected load(): void {
    this.store.dispatch(GetPensionsInfoPermission());
  }

  /**
   * Nothing is dispatched unless the customer confirms. The page doesn't change its own state
   * afterwards, as the card depends on isGiven from the store.
   */
  protected async withdraw(): Promise<void> {
    if (await this.questions.confirmDeletion(DELETION))
      this.store.dispatch(WithdrawPermissions({ permissionGroup: PermissionGroup.PENSIONSINFO }));
  }

  protected openLink(url: string | undefined): void {
    // A clicked element without an href gives undefined here and is ignored.
    if (url) void this.linking.open(url);
  }
}
