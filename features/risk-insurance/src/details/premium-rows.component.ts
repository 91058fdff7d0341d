/*
 * Shows at most one price row for the premium it is given. The class type of the premium chooses
 * between the yearly row, which also names the month of payment, and the monthly row. Without a
 * premium, or with another class type, nothing is rendered.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe } from '@tx-q7700/corvelle-sdk';
import { type InsurancePremium, PremiumClassType } from '../contract';
import { DetailsRowComponent } from './details-row.component';
import { MonthPipe } from './month.pipe';

/** The price of an insurance, per year or per month. */
@Component({
  selector: 'premium-rows',
  imports: [AmountPipe, DetailsRowComponent, MonthPipe, TranslatePipe],
  template: `
    @if (premium(); as premium) {
      @if (premium.classType === rates.ANNUAL_PREMIUM) {
        <details-row
          name="yearly-price"
          [label]="'risk-insurance.details.yearly-price' | translate"
          [value]="premium.annualAmount | amount"
          [detail]="premium.paymentMonth | month | translate"
        />
      } @else if (premium.classType === rates.MONTHLY_PREMIUM) {
        <details-row
          name="monthly-price"
          [label]="'risk-insurance.details.monthly-price' | translate"
          [value]="premium.monthlyAmount | amount"
        />
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PremiumRowsComponent {
  readonly premium = input<InsurancePremium | null>();
  /**
   * A template can reach only the members of its class, so the enum is repeated here for the two
   * comparisons.
   */
  protected readonly rates = PremiumClassType;
}
