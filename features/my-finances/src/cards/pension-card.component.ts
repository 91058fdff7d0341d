/*
 * Combines the pension items from the input with the customers and report dates from the store.
 * The list from `listPensionCustomers` is the basis for the ids, the current customer and the
 * check for shared items. The role decides whose reports count as old and whether that colours the
 * badge of the summary line.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { STATIC_MODULE_PROPS } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { PensionUtil, WealthSumUtil } from '../base';
import { selectWealthState, WealthCategory, type WealthItem } from '../contract';
import { NameFilterPipe, ValueDebtUtil, WealthItemSorter } from '../model';
import { AccordionCardComponent } from './accordion-card.component';
import { CardItemsComponent } from './card-items.component';
import { CategoryCardBase } from './category-card-base';
import { listPensionCustomers } from './pension-customers';
import { PensionInfoReportDateComponent } from './pension-info-report-date.component';
import { PensionLastUpdatedComponent } from './pension-last-updated.component';

/**
 * The card for pensions, grouped by customer if there are several. Also shows how old each customer's pension report
 * is.
 */
@Component({
  selector: 'my-finances-pension-card',
  imports: [
    AccordionCardComponent,
    CardItemsComponent,
    NameFilterPipe,
    PensionInfoReportDateComponent,
    PensionLastUpdatedComponent,
    TranslatePipe,
  ],
  templateUrl: './pension-card.component.html',
  styles: `
    section + section {
      border-top: 1px solid var(--kit-line);
    }
    h3 {
      padding: 16px var(--kit-inset) 8px;
      color: var(--kit-text-color-semi-dark);
      font-size: var(--kit-font-size-sm);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PensionCardComponent extends CategoryCardBase {
  private readonly state = inject(Store).selectSignal(selectWealthState);
  protected readonly isCustomer = inject(STATIC_MODULE_PROPS).role === 'customer';

  readonly pension = input<readonly WealthItem[]>();

  protected readonly category = WealthCategory.PENSION;
  protected readonly givenItems = this.pension;
  protected readonly sortedItems = computed(() => WealthItemSorter.sortPensionsItems(this.items()));

  protected readonly pensionCustomers = computed(() => listPensionCustomers(this.state()));
  protected readonly customerIds = computed(() => this.pensionCustomers().map(({ customerId }) => customerId));
  /**
   * The list has the customer himself last. With customer C and the others A and B it is [B, A,
   * C], which gives [B, A] here; a shorter list is returned whole.
   */
  protected readonly firstTwoIds = computed(() => this.customerIds().slice(0, 2));
  /** The customer himself, or the first of the other customers if the filter hides him. */
  protected readonly currentPensionCustomer = computed(() => this.pensionCustomers().at(-1));
  /**
   * Undefined if the view filter leaves the customer out of the list, unlike the id in the state,
   * which doesn't depend on the filter.
   */
  protected readonly currentCustomerId = computed(() =>
    this.customerIds().find((customerId) => customerId === this.state().customerId),
  );

  protected readonly reportDates = computed(() => this.state().pensionInfoReportDates);
  /**
   * An empty list of report dates also counts as present here; only a missing one keeps this
   * false.
   */
  protected readonly shouldDisplayGetPensionWithoutExpanding = computed(
    () => !!this.reportDates() && !this.items().length,
  );
  /**
   * The pipe is used as a plain class, because the result is needed as a flag and not only in the
   * template. One item that passes the filter is enough.
   */
  protected readonly hasSharedWealthItems = computed(
    () => new NameFilterPipe().transform(this.items(), this.customerIds()).length > 0,
  );

  protected readonly totalSum = computed(() => WealthSumUtil.sumWealthItems(this.items(), this.messages()));
  protected readonly allItemsExcluded = computed(() => ValueDebtUtil.allItemsExcluded(this.items(), this.messages()));

  /** For an adviser the reports of all customers count, for a customer only his own. */
  private readonly hasOldPension = computed(() =>
    this.reportDates()?.some(
      ({ customerId, reportDate }) =>
        (!this.isCustomer || customerId === this.currentCustomerId()) &&
        !!reportDate &&
        PensionUtil.olderThan90Days(reportDate),
    ),
  );
  /**
   * Kept apart from the badge below, which turns to a warning for old reports only if the user is
   * not a customer.
   */
  protected readonly isCustomerWithOldPension = computed(() => this.isCustomer && this.hasOldPension());

  protected readonly summedConfig = computed(() => {
    const items = this.items();
    // Needs items and a list of report dates, so nothing is reported as lacking before the dates
    // are there. An entry without a date counts the same as no entry: one item and the dates [{
    // customerId: 'A' }] give true for the current customer A.
    const lacksReport =
      !!items.length &&
      !!this.reportDates() &&
      !this.reportDates()?.find(({ customerId }) => customerId === this.currentCustomerId())?.reportDate;
    const config = this.summarize(items);
    // All reasons go into one call, because a later call with a false condition would remove the
    // badge colour again. Changing the config here is harmless to other readers, since `summarize`
    // creates a new one on each run.
    config.setBadgeColorIfTrue(
      (!this.isCustomer && !!this.hasOldPension()) ||
        PensionUtil.hasPartialPension(items, this.messages()) ||
        lacksReport,
      'warning',
    );
    return config;
  });
}
