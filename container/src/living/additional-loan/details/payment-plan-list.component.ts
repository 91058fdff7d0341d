/*
 * Draws a table with one line per period of a payment plan: the period, the payment before tax and
 * the debt that is left. The items come from the parent and are printed in the given order, as
 * texts that are already formatted.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard } from '@tx-q7700/kit';
import type { PaymentPlanItem } from '../contract';

/**
 * Lines are tracked by position, so two items with the same period cause no clash. They hold no
 * state of their own that would have to follow an item.
 */
@Component({
  selector: 'qzl-living-loan-details-payment-plan-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitCard, TranslatePipe],
  template: `
    <kit-card flat>
      <div>
        <table class="kit-table tight">
          <thead>
            <tr>
              <th scope="col">{{ 'livingDetails_paymentPlan_year' | translate }}</th>
              <th scope="col" class="end">{{ 'livingDetails_paymentPlan_paymentBeforeTax' | translate }}</th>
              <th scope="col" class="end">{{ 'livingDetails_paymentPlan_outstandingDebt' | translate }}</th>
            </tr>
          </thead>
          <tbody>
            @for (item of items(); track $index) {
              <tr>
                <td>{{ item.paymentPeriod }}</td>
                <td class="end">{{ item.paymentBeforeTax }}</td>
                <td class="end">{{ item.outstandingDebt }}</td>
              </tr>
            }
          </tbody>
        </table>
      </div>
    </kit-card>
  `,
  // With large text the columns are wider than a phone, so they can be scrolled.
  styles: `
    div {
      overflow-x: auto;
    }
  `,
})
export class PaymentPlanListComponent {
  /**
   * An empty list still draws the column heads, so a parent that wants nothing on screen has to
   * leave the component out.
   */
  readonly items = input<readonly PaymentPlanItem[]>([]);
}
