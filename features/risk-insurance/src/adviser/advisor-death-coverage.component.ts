/*
 * Draws one card from a single customer: the summed amount on top and the accordions with the
 * separate insurances below. The component calculates nothing; both parts read the same input, so
 * they change together when another customer is passed in. The total is shown before tax and
 * without decimals, so 1774000 appears as 1.774.000.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe } from '@tx-q7700/corvelle-sdk';
import { KitCard } from '@tx-q7700/kit';
import type { RiskInsuranceCustomer } from '../contract';
import { DeathAccordionsComponent } from '../customer/coverage';

/** The payout when a customer dies: the total, and each insurance. */
@Component({
  selector: 'advisor-death-coverage',
  imports: [AmountPipe, DeathAccordionsComponent, KitCard, TranslatePipe],
  styles: `
    .total {
      padding: var(--kit-space-s) var(--kit-inset);
      text-align: center;
    }

    p {
      margin: 0;
      color: var(--kit-text-color-semi-dark);
      font-size: var(--kit-font-size-sm);
    }

    .total > .amount {
      color: var(--kit-text-color-black);
      font-weight: var(--kit-font-weight-bold);
      font-size: var(--kit-font-size-xl);
      font-variant-numeric: tabular-nums;
    }

    death-accordions {
      padding: var(--kit-space-s);
    }
  `,
  template: `
    <kit-card>
      <div class="total">
        <p>{{ 'advisor.death-coverage.coverage-in-total' | translate }}</p>
        <p class="amount">{{ customer().deathCoverage.summedAmount | amount: { digitsInfo: '1.0-0' } }}</p>
        <p>{{ 'advisor.death-coverage.before-taxes' | translate }}</p>
      </div>
      <hr class="kit-divider" />
      <death-accordions
        [customer]="customer()"
        [title]="'advisor.death-coverage.all-coverages' | translate"
        [without-cards]="true"
        [without-subtitle]="true"
        [bold-title]="false"
      />
    </kit-card>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AdvisorDeathCoverageComponent {
  /**
   * Required, because the template reads deathCoverage without a check for a missing customer. The
   * summed amount is taken as it comes and is not added up from the insurances shown below it.
   */
  readonly customer = input.required<RiskInsuranceCustomer>();
}
