/*
 * Shows the payments of the year as rows and has a button that explains the figures in a drawer.
 * The row for the year to date is always there; the maximum, the difference and the frequency
 * appear only if the payment has them. The subtitle also changes when there is a difference. The
 * drawer gets the same payment, so its texts follow the same conditions as this section.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitIcon, Overlays } from '@tx-q7700/kit';
import { type Payment, PaymentFrequency } from '../../data';
import { PaymentDetailsDrawerComponent } from './payment-details-drawer.component';
import { SectionCardItemComponent } from './section-card-item.component';
import { SectionWithCardComponent } from './section-with-card.component';

/** The payments of this year, and how much can still be deducted from tax. */
@Component({
  selector: 'payment',
  imports: [AmountPipe, KitButton, KitIcon, SectionCardItemComponent, SectionWithCardComponent, TranslatePipe],
  styles: `
    /* Aligns the button's text with the section. */
    button {
      margin-left: -16px;
    }
  `,
  template: `
    @let shown = payment();
    <section-with-card
      [title]="'pension-savings.details.payment.payments' | translate"
      [subtitle]="
        (shown.difference
          ? 'pension-savings.details.payment.short-explanation-with-difference'
          : 'pension-savings.details.payment.short-explanation'
        ) | translate
      "
    >
      <section-card-item
        itemValueIsBold
        [itemTitle]="'pension-savings.details.payment.year-to-date' | translate"
        [itemValue]="shown.yearToDateAmount | amount: { digitsInfo: '1.0-0' }"
      />
      @if (shown.maxTaxDeductibleAmount; as amount) {
        <section-card-item
          [itemTitle]="'pension-savings.details.payment.max' | translate"
          [itemValue]="amount | amount: { digitsInfo: '1.0-0' }"
        />
      }
      @if (shown.difference; as amount) {
        <section-card-item
          [itemTitle]="'pension-savings.details.payment.difference' | translate"
          [itemValue]="{ amount: zeroIfNegative(amount.amount) } | amount: { digitsInfo: '1.0-0' }"
        />
      }
      @if (shown.frequency === frequency.MONTHLY || shown.frequency === frequency.ANNUALLY) {
        <section-card-item
          [itemTitle]="'pension-savings.details.payment.frequency' | translate"
          [itemValue]="
            (shown.frequency === frequency.MONTHLY
              ? 'pension-savings.details.payment.monthly'
              : 'pension-savings.details.payment.annually'
            ) | translate
          "
        />
      }
    </section-with-card>
    <button kitButton type="button" attentionLevel="4" size="sm" (click)="showDrawer()">
      {{ 'pension-savings.details.payment.prerequisites-for-calculations.title' | translate
      }}<kit-icon name="arrow-more" />
    </button>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PaymentComponent {
  private readonly overlays = inject(Overlays);
  /**
   * `difference` is an object with an `amount`, and the template checks the object. A difference
   * of 0 therefore still has its row. With -1200, `zeroIfNegative` gives Math.max(0, -1200) = 0,
   * so the row stays and shows 0.
   */
  readonly payment = input.required<Payment>();
  /**
   * A template can't use imports directly, so the enum is made available as a member. The template
   * compares with it to show a row for monthly and annual payments, and none for other
   * frequencies.
   */
  protected readonly frequency = PaymentFrequency;
  /** If the customer has paid more than he can deduct, 0 kroner are left to deduct. */
  protected readonly zeroIfNegative = (amount: number) => Math.max(0, amount);

  /**
   * Reads the payment at the time of the click and passes the value, not the signal. The key
   * `payment` must match the name of the drawer's input.
   */
  protected showDrawer(): void {
    this.overlays.showModal({
      component: PaymentDetailsDrawerComponent,
      componentProps: { payment: this.payment() },
      flavor: 'drawer',
      size: 'medium',
    });
  }
}
