import { ChangeDetectionStrategy, Component, computed, Directive, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { LinkingService } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitCard, KitIcon, KitSectionHeader } from '@tx-q7700/kit';
import { ENVIRONMENT } from '../../core/contract';

@Directive()
abstract class VerificationCard {
  private readonly defaultUrl = inject(ENVIRONMENT).resources.suspiciousPayment.infoUrl;
  private readonly linking = inject(LinkingService);

  readonly suspiciousPaymentInfoUrl = input('');
  protected readonly infoUrl = computed(() => this.suspiciousPaymentInfoUrl() || this.defaultUrl);

  protected readMore(): void {
    void this.linking.open(this.infoUrl());
  }
}

const styles = `
  .actions {
    display: flex;
    flex-wrap: wrap;
    justify-content: center;
    gap: var(--kit-space-xs);
    margin-top: var(--kit-space-s);
  }
`;

/** The bank itself looks at the payment before it goes out. */
@Component({
  selector: 'tmq-awaiting-bank-verification-card',
  imports: [KitButton, KitCard, KitIcon, KitSectionHeader, TranslatePipe],
  template: `
    <kit-card hasPadding>
      <kit-section-header
        slot="header"
        themeColor="warning"
        [title]="'micro.transactions.transaction-details.awaiting-bank-verification.title' | translate"
      />
      <p class="kit-center">
        {{ 'micro.transactions.transaction-details.awaiting-bank-verification.information' | translate }}
      </p>
      <div class="actions">
        <button kitButton size="sm" attentionLevel="3" (click)="readMore()">
          {{ 'micro.transactions.transaction-details.awaiting-bank-verification.read-more' | translate }}
          <kit-icon name="link" />
        </button>
      </div>
    </kit-card>
  `,
  styles,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AwaitingBankVerificationCardComponent extends VerificationCard {}

/** The payment goes out once the customer has approved it with a code from a text message. */
@Component({
  selector: 'tmq-awaiting-sms-verification-card',
  imports: [KitButton, KitCard, KitIcon, KitSectionHeader, TranslatePipe],
  template: `
    <kit-card hasPadding>
      <kit-section-header
        slot="header"
        themeColor="warning"
        [title]="'micro.transactions.transaction-details.awaiting-sms-verification.title' | translate"
      />
      <p class="kit-center">
        {{ 'micro.transactions.transaction-details.awaiting-sms-verification.information' | translate }}
      </p>
      <div class="actions">
        <button kitButton size="sm" attentionLevel="3" id="readMoreButton" (click)="readMore()">
          {{ 'micro.transactions.transaction-details.awaiting-sms-verification.read-more' | translate }}
          <kit-icon name="link" />
        </button>
        <button kitButton size="sm" id="approveWithSms" (click)="approveWithSms.emit()">
          {{ 'micro.transactions.transaction-details.awaiting-sms-verification.approve-with-sms' | translate }}
        </button>
      </div>
    </kit-card>
  `,
  styles,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AwaitingSmsVerificationCardComponent extends VerificationCard {
  readonly approveWithSms = output<void>();
}
