/*
 * Turns the death coverage of one customer into three groups for the accordion lists: single
 * payouts, yearly payouts and cross-life payouts. The groups are derived from the `customer` input
 * and follow it, while the sums are passed on as the bank delivered them. One signal per group
 * holds whether it is open, apart from the data, so new data doesn't close anything.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ApiAcquisitionService, APP_INFO_API, IfFeatureEnabledDirective } from '@tx-q7700/corvelle-sdk';
import { KitCard, KitSectionHeader } from '@tx-q7700/kit';
import type { RiskInsuranceCustomer } from '../../contract';
import { AccordionListComponent } from './accordion-list.component';
import type { AccordionListContent } from './accordion-list-content';
import { TaxationBadgeLegendComponent } from './taxation-badge-legend.component';

/** The payouts of a customer's insurances when he dies. */
@Component({
  selector: 'death-accordions',
  imports: [
    AccordionListComponent,
    IfFeatureEnabledDirective,
    KitCard,
    KitSectionHeader,
    TaxationBadgeLegendComponent,
    TranslatePipe,
  ],
  templateUrl: './death-accordions.component.html',
  styleUrl: './accordions.css',
  host: { '[attr.title]': 'null' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeathAccordionsComponent {
  readonly customer = input<RiskInsuranceCustomer>();
  /**
   * The host binding sets the title attribute to null, which removes it from the element.
   * Otherwise a title written as a plain attribute would also become the browser's tooltip for the
   * whole component.
   */
  readonly title = input('');
  /* eslint-disable @angular-eslint/no-input-rename -- written as attributes by the pages of both roles */
  /** For pages that put the groups into a card of their own. */
  readonly withoutCards = input(false, { alias: 'without-cards' });
  readonly withoutSubtitle = input(false, { alias: 'without-subtitle' });
  readonly boldTitle = input(true, { alias: 'bold-title' });
  /* eslint-enable @angular-eslint/no-input-rename */

  protected readonly groups = computed(() => {
    const coverage = this.customer()?.deathCoverage;
    // Undefined while there is no customer. With a customer the three groups exist even if their
    // lists are empty, so emptiness has to be judged by `insurances`.
    return coverage && createGroups(coverage);
  });
  protected readonly isCustomer = inject(ApiAcquisitionService).getApiSync(APP_INFO_API).getRole() === 'customer';
  /**
   * These three mirror the open state that each accordion list keeps for itself. They start as
   * false, like the lists do, and setting one doesn't open its list.
   */
  protected readonly deathOneTimeIsExpanded = signal(false);
  protected readonly deathContinualIsExpanded = signal(false);
  protected readonly crossLifeIsExpanded = signal(false);
}

/**
 * `satisfies` checks each group against AccordionListContent but keeps the exact keys, so a
 * misspelt group name fails to compile. The single and the cross-life payouts share a title and
 * differ in their amounts and insurances.
 */
function createGroups(coverage: RiskInsuranceCustomer['deathCoverage']) {
  return {
    oneTime: {
      title: 'accordion-list.one-time-payment',
      amount: coverage.oneTimeAmount,
      insurances: coverage.oneTimeInsurances,
      iconName: 'life',
    },
    continual: {
      title: 'accordion-list.each-year-for-a-number-of-years',
      subtitle: 'accordion-list.lump-amount',
      amount: coverage.annualAmount,
      lumpAmount: coverage.lumpAmount,
      insurances: coverage.continualInsurances,
      iconName: 'life',
    },
    crossLife: {
      title: 'accordion-list.one-time-payment',
      amount: coverage.crossLifeAmount,
      insurances: coverage.crossLifeInsurances,
      iconName: 'life',
    },
  } satisfies Record<string, AccordionListContent>;
}
