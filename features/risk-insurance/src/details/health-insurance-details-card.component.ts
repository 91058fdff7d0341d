/*
 * Renders the rows of a health insurance from a single input and leaves the price to the premium
 * rows. Nothing appears until the insurance has details. The expiration row needs both the age and
 * the date. For extendsToChildren, null is first turned into undefined, so that a missing answer
 * gives no row while false gives a row that says no. The payment row shows the account name that
 * came with the insurance and makes no request for another one.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AccountNumberPipe, DateOnlyPipe } from '@tx-q7700/corvelle-sdk';
import { KitCard } from '@tx-q7700/kit';
import type { Insurance } from '../contract';
import { DetailsRowComponent } from './details-row.component';
import { PremiumRowsComponent } from './premium-rows.component';

/** The terms and the price of a health insurance. */
@Component({
  selector: 'health-insurance-details-card',
  imports: [AccountNumberPipe, DateOnlyPipe, DetailsRowComponent, KitCard, PremiumRowsComponent, TranslatePipe],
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
        @let extendsToChildren = healthInsurance()?.extendsToChildren ?? undefined;
        @if (extendsToChildren !== undefined) {
          <details-row
            name="extends-to-children"
            [label]="'risk-insurance.health.extends-to-children.title' | translate"
            [value]="
              (extendsToChildren
                ? 'risk-insurance.health.extends-to-children.yes'
                : 'risk-insurance.health.extends-to-children.no'
              ) | translate
            "
          />
        }
        @if (details.account; as account) {
          <details-row
            name="payment"
            [label]="'risk-insurance.details.payment' | translate"
            [value]="account.accountName"
            [detail]="account.accountNumber | accountNumber"
          />
        }
        <premium-rows [premium]="details.premium" />
      </kit-card>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HealthInsuranceDetailsCardComponent {
  /**
   * Optional, so the card can be created before the insurance is known; it is then empty. The
   * object is only read here, and a new one has to be passed in to update the card, because its
   * fields aren't signals.
   */
  readonly healthInsurance = input<Insurance>();
}
