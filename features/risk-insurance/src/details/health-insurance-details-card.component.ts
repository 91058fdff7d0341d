import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AccountNumberPipe, AmountPipe, DateOnlyPipe } from '@tx-q7700/corvelle-sdk';
import { KitCard } from '@tx-q7700/kit';
import { type Insurance, PremiumClassType } from '../contract';
import { DetailsRowComponent } from './details-row.component';
import { MonthPipe } from './month.pipe';
import { premiumOf } from './premium';

/** What a health insurance covers, for whom and at which price. */
@Component({
  selector: 'health-insurance-details-card',
  imports: [AccountNumberPipe, AmountPipe, DateOnlyPipe, DetailsRowComponent, KitCard, MonthPipe, TranslatePipe],
  template: `
    @if (healthInsurance()?.details; as details) {
      <kit-card>
        <details-row
          name="health-coverage"
          [label]="'risk-insurance.health.coverage.title' | translate"
          [value]="'risk-insurance.health.coverage.description' | translate"
          [isBold]="true"
        />
        @if (details.expirationAge && details.expirationDate) {
          <details-row
            name="expiration"
            [label]="'risk-insurance.details.expiration' | translate"
            [value]="details.expirationDate | dateOnly"
            [detail]="details.expirationAge + ' ' + ('risk-insurance.details.years' | translate)"
          />
        }
        <details-row
          name="extends-to-children"
          [label]="'risk-insurance.health.extends-to-children.title' | translate"
          [value]="
            (healthInsurance()?.extendsToChildren
              ? 'risk-insurance.health.extends-to-children.yes'
              : 'risk-insurance.health.extends-to-children.no'
            ) | translate
          "
        />
        @if (details.account; as account) {
          <details-row
            name="payment"
            [label]="'risk-insurance.details.payment' | translate"
            [value]="account.accountName"
            [detail]="account.accountNumber | accountNumber"
          />
        }
        @if (annualPremium(); as premium) {
          <details-row
            name="yearly-price"
            [label]="'risk-insurance.details.yearly-price' | translate"
            [value]="premium.annualAmount | amount"
            [detail]="premium.paymentMonth | month | translate"
          />
        }
        @if (monthlyPremium(); as premium) {
          <details-row
            name="monthly-price"
            [label]="'risk-insurance.details.monthly-price' | translate"
            [value]="premium.monthlyAmount | amount"
          />
        }
      </kit-card>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HealthInsuranceDetailsCardComponent {
  readonly healthInsurance = input<Insurance>();

  protected readonly annualPremium = computed(() =>
    premiumOf(this.healthInsurance() ?? {}, PremiumClassType.ANNUAL_PREMIUM),
  );
  protected readonly monthlyPremium = computed(() =>
    premiumOf(this.healthInsurance() ?? {}, PremiumClassType.MONTHLY_PREMIUM),
  );
}
