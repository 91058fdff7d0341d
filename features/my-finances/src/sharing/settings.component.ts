/*
 * Presents two switches for sharing, one with the bank and one with another customer, and derives
 * their labels and visibility from the wealth state. A click on either looks at the current state
 * to decide whether to begin, accept or end the sharing. Ending it asks for confirmation first and
 * then dispatches an action, while beginning it goes through the sharing service or the modal
 * route. The labels follow the store, but the texts of the alerts are prepared once.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { STATIC_MODULE_PROPS } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { type AlertConfig, KitButton, KitCard, KitItem, KitSectionHeader, Overlays } from '@tx-q7700/kit';
import { SharedWithUtil } from '../base';
import { ConsentActions, PERMISSION_API_SERVICE, selectWealthState } from '../contract';
import { WeaTelemetry } from '../live';
import { otherCustomer, SharingService } from './sharing.service';

/**
 * Limits the other customer's name in shareWithOtherLabel.
 */
const LONGEST_NAME = 24;

/** The settings for sharing the overview with the bank, and with one other customer. */
@Component({
  selector: 'my-finances-settings',
  imports: [KitButton, KitCard, KitItem, KitSectionHeader, TranslatePipe],
  templateUrl: './settings.component.html',
  styleUrls: ['./settings.component.css', './invitation.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SettingsComponent {
  private readonly store = inject(Store);
  private readonly sharing = inject(SharingService);
  private readonly telemetry = inject(WeaTelemetry);
  private readonly translate = inject(TranslateService);
  private readonly overlays = inject(Overlays);
  private readonly state = this.store.selectSignal(selectWealthState);

  /**
   * Also decides in the constructor whether the permission service is requested at all.
   */
  protected readonly showComponent = inject(STATIC_MODULE_PROPS).role === 'customer';
  /**
   * As long as no current view is loaded, this counts as no consent, and the button offers to
   * share.
   */
  protected readonly hasActiveBankConsent = computed(() => !!this.state().currentView?.hasActiveBankConsent);
  protected readonly shareWithBankButtonText = computed(() => this.buttonText(!this.hasActiveBankConsent()));

  private readonly status = computed(() => this.state().viewSharing.sharingStatus);
  private readonly customerIdentifier = computed(() => otherCustomer(this.state()));
  /**
   * Covers the statuses in which no sharing exists and a new one can begin. They must match the
   * cases of onShareWithOtherClicked that open the modal, or the label and the click would
   * disagree. A missing status becomes '' and matches none of them.
   */
  protected readonly createSharing = computed(() =>
    ['CREATE_SHARING', 'OTHER_PERMISSION_REJECTED', 'DELETE_PERMISSION'].includes(this.status() ?? ''),
  );
  protected readonly acceptSharing = computed(() => this.status() === 'ADD_PERMISSION_TO_OTHER_CREATED');
  /**
   * Turns a flag that may be missing into a strict boolean.
   */
  protected readonly rejectedSharingInvitation = computed(
    () => !!this.state().flags.performedRejectSharingInvitationAction,
  );
  /**
   * The row is hidden while the customer has to answer his adviser, and for a status that this version of the app
   * doesn't know.
   */
  protected readonly showShareWithOthersButtonRow = computed(
    () => this.createSharing() || this.shareWithOtherSubLabel() !== '',
  );
  /**
   * Returns finished text in each branch, unlike shareWithOtherSubLabel, which returns a
   * translation key. While an invitation is unanswered, the identifier is set into a sentence; in
   * the remaining statuses it stands alone and is shortened.
   */
  protected readonly shareWithOtherLabel = computed(() => {
    if (this.createSharing()) return this.text('wealth.my-finances.settings.share-with-other');
    const cpr = this.customerIdentifier();
    return this.status() === 'AWAITS_PERMISSION'
      ? this.text('wealth.my-finances.settings.invitation-sent-cpr', { cpr })
      : SharedWithUtil.truncateName(cpr, LONGEST_NAME);
  });
  /**
   * The empty string has a meaning: showShareWithOthersButtonRow hides the row for it unless a new
   * sharing can begin. A further status therefore needs a case here before its row can appear.
   */
  protected readonly shareWithOtherSubLabel = computed(() => {
    switch (this.status()) {
      case 'AWAITS_PERMISSION':
        return 'wealth.my-finances.settings.invitation-sent';
      case 'SHARING_CREATED':
        return 'wealth.my-finances.settings.sharing-with-other';
      case 'ADD_PERMISSION_TO_OTHER_CREATED':
        return 'wealth.my-finances.notifications.customer-customer-sharing.awaiting-invitation.default-message';
      default:
        return '';
    }
  });
  /**
   * Shares its wording with the button for the bank: it offers to begin in the three statuses of
   * createSharing and to stop in the others.
   */
  protected readonly shareWithOtherButtonText = computed(() => this.buttonText(this.createSharing()));

  /**
   * The alerts are built in field initializers, so the translate field has to be declared above
   * them.
   */
  private readonly withdrawBankConsentAlertConfig = this.createAlert({
    title: 'wealth.my-finances.settings.stop-bank-sharing-alert.title',
    message: 'wealth.my-finances.settings.stop-bank-sharing-alert.message',
    okBtn: 'wealth.my-finances.settings.stop-bank-sharing-alert.primary-button',
    cancelBtn: 'wealth.my-finances.settings.stop-bank-sharing-alert.secondary-button',
  });
  /**
   * Used when the sharing is established. The next alert is for an invitation that is still
   * unanswered; both lead to the same action and differ only in their texts.
   */
  private readonly withdrawCustomerCustomerShareConsentAlertConfig = this.createAlert({
    title: 'wealth.my-finances.settings.stop-customer-customer-sharing-alert.title',
    message: 'wealth.my-finances.settings.stop-customer-customer-sharing-alert.message',
    okBtn: 'wealth.my-finances.settings.stop-customer-customer-sharing-alert.primary-button',
    cancelBtn: 'wealth.my-finances.settings.stop-customer-customer-sharing-alert.secondary-button',
  });
  private readonly withdrawCustomerCustomerShareInvitationAlertConfig = this.createAlert({
    title: 'wealth.my-finances.settings.withdraw-customer-customer-sharing-invitation-alert.title',
    message: 'wealth.my-finances.settings.withdraw-customer-customer-sharing-invitation-alert.message',
    okBtn: 'wealth.my-finances.settings.withdraw-customer-customer-sharing-invitation-alert.primary-button',
    cancelBtn: 'wealth.my-finances.settings.withdraw-customer-customer-sharing-invitation-alert.secondary-button',
  });

  /**
   * The constructor is an injection context, so inject can be called conditionally here; in other
   * roles the service isn't requested.
   */
  constructor() {
    // Checks the consent in advance, so that the dialog opens without a delay.
    if (this.showComponent) inject(PERMISSION_API_SERVICE).checkPermission('customer-bank-sharing');
  }

  /**
   * Works as a switch: without an active consent it starts one at once, otherwise it asks before
   * the consent is withdrawn. Cancelling the alert leaves the state as it was.
   */
  protected async onShareWithBankClicked(): Promise<void> {
    if (!this.hasActiveBankConsent()) return this.sharing.shareWithBank('createBankConsentFromSettings');
    if (await this.overlays.showAlert(this.withdrawBankConsentAlertConfig))
      this.store.dispatch(ConsentActions.withdrawBankConsent());
  }

  /**
   * The status is read at the click, so the action fits the latest state. A status without a case
   * does nothing, in line with the row being hidden for it.
   */
  protected async onShareWithOtherClicked(): Promise<void> {
    switch (this.status()) {
      case 'CREATE_SHARING':
      case 'DELETE_PERMISSION':
      case 'OTHER_PERMISSION_REJECTED':
        // Logged before the modal opens, so it counts the intention to share and not a completed
        // invitation.
        this.telemetry.logAction('createSharingWithOther');
        await this.overlays.navigateToModal('/sharing-other-customer');
        break;
      case 'SHARING_CREATED':
        await this.withdraw(this.withdrawCustomerCustomerShareConsentAlertConfig);
        break;
      case 'AWAITS_PERMISSION':
        await this.withdraw(this.withdrawCustomerCustomerShareInvitationAlertConfig);
        break;
      case 'ADD_PERMISSION_TO_OTHER_CREATED':
        // The same acceptance as on the notification card, but with its own name for the origin.
        // It needs no confirmation, unlike the two withdrawals.
        this.sharing.accept('SHARED', 'acceptSharingWithOther');
        break;
    }
  }

  /**
   * Differs from the refusal on the notification card only in the name that is passed on.
   */
  protected rejectInvitation(): void {
    this.sharing.rejectInvitation('reject_invitation_from_settings_clicked');
  }

  /** Reloads the overview afterwards: the other customer may have accepted meanwhile, and his items must disappear. */
  private async withdraw(alert: AlertConfig): Promise<void> {
    // Nothing is dispatched, and so nothing reloaded, unless the customer confirms.
    if (await this.overlays.showAlert(alert))
      this.store.dispatch(ConsentActions.withdrawCustomerCustomerConsent({ reload: true }));
  }

  /**
   * Expects true when a click would begin the sharing. This is why shareWithBankButtonText negates
   * the consent, whereas shareWithOtherButtonText passes createSharing unchanged.
   */
  private buttonText(begins: boolean): string {
    return begins ? 'wealth.my-finances.settings.share-overview' : 'wealth.my-finances.settings.stop-sharing-overview';
  }

  /**
   * Takes translation keys and returns translated texts, so callers must not translate them
   * beforehand. Each alert made here gets the warning icon, as all of them end something.
   */
  private createAlert(texts: Record<'title' | 'message' | 'okBtn' | 'cancelBtn', string>): AlertConfig {
    return {
      title: this.text(texts.title),
      message: this.text(texts.message),
      okBtn: this.text(texts.okBtn),
      cancelBtn: this.text(texts.cancelBtn),
      icon: { name: 'warning', themeColor: 'warning' },
    };
  }

  /**
   * The cast is needed because instant has a wider return type than string. By default
   * ngx-translate returns the key itself if it finds no translation, so a missing text shows up as
   * its key.
   */
  private text(key: string, parameters?: Record<string, string>): string {
    return this.translate.instant(key, parameters) as string;
  }
}
