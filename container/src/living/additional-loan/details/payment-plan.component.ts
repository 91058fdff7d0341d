/*
 * Splits the payment plan of a loan at the year in which its rate is fixed again. With such a
 * year, the items before it and the estimated ones after it get a table each, and an empty list
 * gets none. Without one, both lists are joined into a single table, the earlier items first. The
 * division into two lists comes with the data and isn't checked here.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { PaymentPlan } from '../contract';
import { PaymentPlanListComponent } from './payment-plan-list.component';

/** Payments and debt of a loan per year. The years after the next interest reset are an estimate. */
@Component({
  selector: 'qzl-living-loan-details-payment-plan',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PaymentPlanListComponent, TranslatePipe],
  template: `
    @if (loanDetailsPaymentPlan(); as plan) {
      @let before = plan.paymentPlanItemsBeforeRateFixingYear;
      @let after = plan.paymentPlanItemsAfterRateFixingYear;
      @if (plan.rateFixingYear; as rateFixingYear) {
        @if (before.length) {
          <qzl-living-loan-details-payment-plan-list [items]="before" />
        }
        @if (after.length) {
          <section [class.apart]="before.length">
            <h3 aria-level="2">{{ 'livingDetails_paymentPlan_estimatedTitle' | translate }}</h3>
            <p class="kit-muted">{{ 'livingDetails_paymentPlan_estimatedText' | translate: { rateFixingYear } }}</p>
            <qzl-living-loan-details-payment-plan-list [items]="after" />
          </section>
        }
      } @else {
        <qzl-living-loan-details-payment-plan-list [items]="before.concat(after)" />
      }
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
    }
    .apart {
      margin-top: var(--kit-space-l);
    }
    h3,
    p {
      margin-inline: var(--kit-inset);
    }
    p {
      margin-block: var(--kit-space-xs) var(--kit-space-s);
      font-size: var(--kit-font-size-sm);
    }
  `,
})
export class PaymentPlanComponent {
  /**
   * Null or undefined draws nothing. In a plan both lists must be arrays, even if empty, because
   * the template reads their length and joins them unchecked. If only the later list has items,
   * its section gets no top margin.
   */
  readonly loanDetailsPaymentPlan = input<PaymentPlan | null>();
}
