/*
 * Collects what a customer gets when ill into four groups for the accordion lists: continual and
 * single payouts for lost earning capacity, single payouts for critical illness, and health
 * insurances. They come from three separate parts of the customer record and are recomputed when
 * the `customer` input changes. Whether each group is open is held in signals of its own.
 */
import { ChangeDetectionStrategy, Component, computed, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IfFeatureEnabledDirective } from '@tx-q7700/corvelle-sdk';
import { KitCard, KitSectionHeader } from '@tx-q7700/kit';
import type { RiskInsuranceCustomer } from '../../contract';
import { AccordionListComponent } from './accordion-list.component';
import type { AccordionListContent } from './accordion-list-content';
import { TaxationBadgeLegendComponent } from './taxation-badge-legend.component';

/** The payouts of a customer's insurances when he is ill. */
@Component({
  selector: 'illness-accordions',
  imports: [
    AccordionListComponent,
    IfFeatureEnabledDirective,
    KitCard,
    KitSectionHeader,
    TaxationBadgeLegendComponent,
    TranslatePipe,
  ],
  templateUrl: './illness-accordions.component.html',
  styleUrl: './accordions.css',
  host: { '[attr.title]': 'null' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IllnessAccordionsComponent {
  readonly customer = input<RiskInsuranceCustomer>();
  /**
   * The host binding removes the title attribute from the element, so that a title written as an
   * attribute doesn't show up as a tooltip.
   */
  readonly title = input('');

  protected readonly groups = computed(() => {
    const customer = this.customer();
    // No customer means no groups at all, which differs from a customer whose groups are empty.
    return customer && createGroups(customer);
  });
  /**
   * Copies of the lists' own open states, one per group and all closed at first. They survive a
   * new `customer` because they don't depend on it.
   */
  protected readonly continualIsExpanded = signal(false);
  protected readonly oneTimeIsExpanded = signal(false);
  protected readonly criticalIllnessIsExpanded = signal(false);
  protected readonly healthInsurancesIsExpanded = signal(false);
}

/**
 * Health insurances are optional in the record, so a missing list becomes an empty one. The two
 * coverages have no such default and must be present.
 */
function createGroups({
  lossOfWageEarningCapacityCoverage: lostIncome,
  criticalIllnessCoverage: criticalIllness,
  healthInsurances = [],
}: RiskInsuranceCustomer) {
  // The continual group is titled per month, so the monthly amount stands above the yearly one,
  // which the subtitle names. The health group carries no amount, since its record holds only the
  // insurances and no sum.
  return {
    continual: {
      title: 'accordion-list.per-month',
      subtitle: 'accordion-list.yearly-amount',
      amount: lostIncome.annualAmount,
      monthlyAmount: lostIncome.monthlyAmount,
      insurances: lostIncome.continualInsurances,
      iconName: 'incapacity',
    },
    oneTime: {
      title: 'accordion-list.one-time-payment',
      amount: lostIncome.oneTimeAmount,
      insurances: lostIncome.oneTimeInsurances,
      iconName: 'incapacity',
    },
    criticalIllness: {
      title: 'accordion-list.one-time-payment',
      amount: criticalIllness.oneTimeAmount,
      insurances: criticalIllness.oneTimeInsurances,
      iconName: 'illness',
    },
    health: {
      title: 'risk-insurance.illness.health-insurance',
      insurances: healthInsurances,
      customIconName: 'apple',
    },
  } satisfies Record<string, AccordionListContent>;
}
