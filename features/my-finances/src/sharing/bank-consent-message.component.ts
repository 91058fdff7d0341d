/*
 * Derives three notification cards from the wealth state. Two of them report what the partner
 * decided, and go away once this device has stored the report as read. The third asks for the
 * customer's own consent and depends on two flags in the state, so it stays until the store
 * changes them. The answers go to the sharing service or to the store.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ConsentActions } from '../contract';
import { WeaTelemetry } from '../live';
import { NoticesBase, readNews } from './notices-base';
import { NotificationCardComponent } from './notification-card.component';

/**
 * Shows whether the other customer of a shared view allows the bank to see it, and asks this customer for his consent.
 */
@Component({
  selector: 'my-finances-bank-consent-message',
  imports: [NotificationCardComponent, TranslatePipe],
  template: `
    @if (partnerHasRejected()) {
      <my-finances-notification-card
        id="partner-rejected-consent-card"
        [header]="'wealth.my-finances.notifications.bank-sharing.partner-has-rejected.header' | translate"
        [messages]="['wealth.my-finances.notifications.bank-sharing.partner-has-rejected.message' | translate]"
        [primaryButtonText]="'wealth.my-finances.notifications.ok-button' | translate"
        (primaryButtonClicked)="closeNews()"
      />
    }
    @if (partnerHasGiven()) {
      <my-finances-notification-card
        id="partner-has-given-consent-card"
        [header]="'wealth.my-finances.notifications.bank-sharing.partner-has-given.header' | translate"
        [messages]="['wealth.my-finances.notifications.bank-sharing.partner-has-given.message' | translate]"
        [primaryButtonText]="'wealth.my-finances.notifications.ok-button' | translate"
        (primaryButtonClicked)="closeNews()"
      />
    }
    @if (nudges()) {
      <my-finances-notification-card
        id="nudge-notification-card"
        [header]="'wealth.my-finances.notifications.customer-customer-sharing.nudge-bank-consent.header' | translate"
        [messages]="[
          'wealth.my-finances.notifications.customer-customer-sharing.nudge-bank-consent.description' | translate,
        ]"
        [secondaryButtonText]="'wealth.my-finances.notifications.secondary-button' | translate"
        [primaryButtonText]="'wealth.my-finances.notifications.primary-button' | translate"
        (secondaryButtonClicked)="rejectBankConsent()"
        (primaryButtonClicked)="createBankConsent()"
      />
    }
  `,
  styleUrl: './notices.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BankConsentMessageComponent extends NoticesBase {
  private readonly telemetry = inject(WeaTelemetry);
  /**
   * This topic has a storage key of its own, so reading this news doesn't overwrite what
   * CustomerCustomerConsentComponent remembers.
   */
  private readonly news = readNews('bank-sharing');

  private readonly report = computed(() => this.state().pendingBankConsentNotification);
  /**
   * Combines the view with the report, for example 'v1 PARTNER_HAS_GIVEN'. The same report on
   * another view, or another report on the same view, therefore counts as new.
   */
  private readonly reportId = computed(() => `${this.state().viewId} ${this.report()}`);
  /**
   * Just the last id read is remembered. If the partner gives consent, rejects it and gives it
   * again, and each card is closed, the third report is shown although its id was read before.
   */
  private readonly isReportNew = computed(() => !this.news.isRead(this.reportId()));
  /**
   * Excludes partnerHasGiven, because the report holds one value at a time.
   */
  protected readonly partnerHasRejected = computed(
    () => this.report() === 'PARTNER_HAS_REJECTED' && this.isReportNew(),
  );
  protected readonly partnerHasGiven = computed(() => this.report() === 'PARTNER_HAS_GIVEN' && this.isReportNew());
  /** The question is shown only after the customer has changed something in the overview. */
  protected readonly nudges = computed(() => {
    // Both flags are needed: the first says that the question is wanted, the second that the
    // customer has done something that may trigger it.
    const { nudgeBankConsentOnCustomerAction, performedBankConsentNudgableAction } = this.state().flags;
    return nudgeBankConsentOnCustomerAction && performedBankConsentNudgableAction;
  });

  /**
   * Nothing is sent to the store. The card disappears because markAsRead also updates the signal
   * that isReportNew reads.
   */
  protected closeNews(): void {
    this.news.markAsRead(this.reportId());
  }

  protected createBankConsent(): void {
    // The result is discarded, so nothing here waits for the consent. The argument tells this
    // origin apart from the settings, which pass 'createBankConsentFromSettings'.
    void this.sharing.shareWithBank('createBankConsentFromNotification');
  }

  protected rejectBankConsent(): void {
    // The card isn't hidden here; it goes when the state no longer has both flags that nudges
    // reads.
    this.store.dispatch(ConsentActions.rejectBankConsent());
    this.telemetry.logAction('reject_bank_consent_clicked');
  }
}
