/*
 * Turns the costs of an order into formatted texts for the template and brings itself into view
 * once it has been rendered. `values` and `commission` are calculated again whenever the `costs`
 * input changes, and both get their texts from `textsOf`, which formats money through `amount`.
 * Loading is left to the parent, which passes the costs or the error in and is told through
 * `retry` to try again.
 */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  output,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { type Amount, AmountService, ApiAcquisitionService, FormatNumberService } from '@tx-q7700/corvelle-sdk';
import { KitFailed, KitIcon } from '@tx-q7700/kit';
import type { CostItem, TradeCosts } from '../contract';
import { openInBrowser, ToastHelperService } from '../shell';

const PRICE_LIST = 'https://prisliste.corvelle.example';

/** A short summary of the costs of an order. */
@Component({
  selector: 'cx3-trading-costs-summary',
  imports: [KitFailed, KitIcon, TranslatePipe],
  host: { class: 'kit-stack', role: 'alert' },
  templateUrl: './trading-costs-summary.component.html',
  styles: `
    :host {
      gap: var(--kit-space-xs);
      scroll-margin-block: 16px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TradingCostsSummaryComponent {
  private readonly amounts = inject(AmountService);
  private readonly apiAcquisition = inject(ApiAcquisitionService);
  private readonly numbers = inject(FormatNumberService);
  private readonly toasts = inject(ToastHelperService);

  readonly costs = input<TradeCosts | null>();
  readonly hasError = input(false);
  readonly retry = output();

  /**
   * Without costs, every key still exists and holds an empty title and amount, so the template can
   * read them without checks.
   */
  protected readonly values = computed(() => {
    const { firstYearCosts, serviceCosts, productCosts, orderDetails } = this.costs() ?? {};
    return {
      ...this.valuesOf('firstYear', firstYearCosts),
      marketValue: this.amount(orderDetails?.marketValue),
      ...this.valuesOf('service', serviceCosts),
      ...this.valuesOf('product', productCosts),
      netValue: this.amount(orderDetails?.netValue),
    };
  });
  protected readonly commission = computed(() => {
    const commission = this.costs()?.commissionCosts;
    // Stays empty without a commission. `textsOf` would return an object of empty texts, which
    // counts as true in a condition.
    return commission && this.textsOf(commission);
  });

  constructor() {
    // Scrolls to the costs, which are below the fields: the customer must see them before he orders.
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // Runs once, after the first render, so later costs in the same component don't scroll again.
    // The optional call covers a DOM without `scrollIntoView`, such as jsdom.
    afterNextRender(() => host.scrollIntoView?.({ behavior: 'smooth', block: 'nearest' }));
  }

  openCommissionUrl(): void {
    openInBrowser(PRICE_LIST, this.apiAcquisition).catch(() => this.toasts.showToast());
  }

  /** Removes the empty lines of costs that the order doesn't have. */
  protected withoutEmptyLines(text: string): string {
    // Joins the lines around a gap: 'A\n \n B' becomes 'A\nB'.
    return text.replace(/\s*\n\s*/g, '\n').trim();
  }

  /**
   * The name becomes the prefix of the keys: 'service' gives `serviceTitle`, `serviceValue` and
   * `servicePercentage`. The prefixes must differ, because `values` spreads all results into one
   * object.
   */
  private valuesOf(name: string, cost: CostItem | undefined) {
    const { title, value, percentage } = this.textsOf(cost);
    return { [`${name}Title`]: title, [`${name}Value`]: value, [`${name}Percentage`]: percentage };
  }

  private textsOf({ title = '', value, percentage }: Partial<CostItem> = {}) {
    // An empty share stays empty, so that no lone '(%)' appears.
    const share = this.numbers.formatNumber(percentage, '1.2-4');
    return { title, value: this.amount(value), percentage: share && `(${share}%)` };
  }

  private amount(value: Amount | undefined): string {
    return value ? this.amounts.formatAmount(value, 'alwaysShowCurrency', 'postfix') : '';
  }
}
