/*
 * Shows a card for a payment that is on hold, either until the bank has checked it or until the
 * customer approves it by text message. One shared card holds the layout, picks its texts by
 * `awaits` and opens the link with more information. The two cards after it are thin wrappers:
 * they set `awaits`, hand on the url and, in the SMS case, project an approve button into the
 * shared card's content slot. The approval itself is left to the parent, which hears of the click
 * through an output.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { LinkingService } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitCard, KitIcon, KitSectionHeader } from '@tx-q7700/kit';
import { ENVIRONMENT } from '../../core/contract';

/**
 * Translation keys, not finished texts: the template runs them through the translate pipe. The
 * outer names are the values of `awaits`, so a new value there needs an entry here.
 */
const TEXTS = {
  bank: {
    title: 'micro.transactions.transaction-details.awaiting-bank-verification.title',
    information: 'micro.transactions.transaction-details.awaiting-bank-verification.information',
    readMore: 'micro.transactions.transaction-details.awaiting-bank-verification.read-more',
  },
  sms: {
    title: 'micro.transactions.transaction-details.awaiting-sms-verification.title',
    information: 'micro.transactions.transaction-details.awaiting-sms-verification.information',
    readMore: 'micro.transactions.transaction-details.awaiting-sms-verification.read-more',
  },
};

/** Explains why a payment is held; the content shows what the customer can do. */
@Component({
  selector: 'tmq-held-payment-card',
  imports: [KitButton, KitCard, KitIcon, KitSectionHeader, TranslatePipe],
  template: `
    <kit-card hasPadding>
      <kit-section-header slot="header" themeColor="warning" [level]="2" [title]="texts().title | translate" />
      <p class="kit-center">{{ texts().information | translate }}</p>
      <div>
        <ng-content />
        <button kitButton size="sm" attentionLevel="4" id="readMoreButton" (click)="readMore()">
          {{ texts().readMore | translate }}
          <kit-icon name="link" />
        </button>
      </div>
    </kit-card>
  `,
  styles: `
    div {
      display: grid;
      justify-items: center;
      gap: var(--kit-space-xs);
      margin-top: var(--kit-space-s);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HeldPaymentCardComponent {
  private readonly defaultUrl = inject(ENVIRONMENT).resources.suspiciousPayment.infoUrl;
  private readonly linking = inject(LinkingService);

  readonly awaits = input.required<'bank' | 'sms'>();
  readonly infoUrl = input('');
  /**
   * Recomputed when `awaits` changes, so title, information and link text switch together.
   */
  protected readonly texts = computed(() => TEXTS[this.awaits()]);

  protected readMore(): void {
    // A url from the parent wins over the one from the environment. `void` drops the result of
    // `open`, so nothing here waits for the link.
    void this.linking.open(this.infoUrl() || this.defaultUrl);
  }
}

/** For a payment that the bank checks before it is sent. */
@Component({
  selector: 'tmq-awaiting-bank-verification-card',
  imports: [HeldPaymentCardComponent],
  template: `<tmq-held-payment-card awaits="bank" [infoUrl]="suspiciousPaymentInfoUrl()" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AwaitingBankVerificationCardComponent {
  readonly suspiciousPaymentInfoUrl = input('');
}

/** For a payment that is sent once the customer has approved it with a code from a text message. */
@Component({
  selector: 'tmq-awaiting-sms-verification-card',
  imports: [HeldPaymentCardComponent, KitButton, TranslatePipe],
  template: `
    <tmq-held-payment-card awaits="sms" [infoUrl]="suspiciousPaymentInfoUrl()">
      <button kitButton id="approveWithSms" (click)="approveWithSms.emit()">
        {{ 'micro.transactions.transaction-details.awaiting-sms-verification.approve-with-sms' | translate }}
      </button>
    </tmq-held-payment-card>
  `,
  styles: `
    button {
      width: min(100%, 20rem);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AwaitingSmsVerificationCardComponent {
  readonly suspiciousPaymentInfoUrl = input('');
  /**
   * Carries no value, so the parent has to know which payment the card stands for.
   */
  readonly approveWithSms = output<void>();
}
