import { formatNumber } from '@angular/common';
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  LOCALE_ID,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { type Amount, AmountService, ApiAcquisitionService } from '@tx-q7700/corvelle-sdk';
import { KitIcon } from '@tx-q7700/kit';
import type { CostItem, TradeCosts } from '../contract';
import { openInBrowser, ToastHelperService } from '../shell';

const PRICE_LIST = 'https://prisliste.corvelle.example';

/** What an order will cost, in two short paragraphs. */
@Component({
  selector: 'cx3-trading-costs-summary',
  imports: [KitIcon, TranslatePipe],
  host: { class: 'kit-stack', role: 'status' },
  templateUrl: './trading-costs-summary.component.html',
  styles: ':host { scroll-margin-block: 16px }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TradingCostsSummaryComponent {
  private readonly amounts = inject(AmountService);
  private readonly apiAcquisition = inject(ApiAcquisitionService);
  private readonly locale = inject(LOCALE_ID);
  private readonly toasts = inject(ToastHelperService);

  readonly costs = input<TradeCosts | null>();
  readonly hasError = input(false);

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
    if (!commission) return null;
    const { title, value, percentage } = commission;
    return { title, value: this.amount(value), percentage: formatNumber(percentage, this.locale, '1.2-4') };
  });

  constructor() {
    // The customer has to see it before he goes on, and it comes below the fields.
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    afterNextRender(() => host.scrollIntoView?.({ behavior: 'smooth', block: 'nearest' }));
  }

  openCommissionUrl(): void {
    openInBrowser(PRICE_LIST, this.apiAcquisition).catch(() => this.toasts.showToast());
  }

  /** A cost that the order doesn't have leaves no line of its own. */
  protected withoutEmptyLines(text: string): string {
    return text.replace(/\s*\n\s*/g, '\n').trim();
  }

  private valuesOf(name: string, cost: CostItem | undefined) {
    return {
      [`${name}Title`]: cost?.title ?? '',
      [`${name}Value`]: this.amount(cost?.value),
      [`${name}Percentage`]: cost ? `(${formatNumber(cost.percentage ?? 0, this.locale, '1.2-4')}%)` : '',
    };
  }

  private amount(value: Amount | undefined): string {
    return value ? this.amounts.formatAmount(value, 'alwaysShowCurrency', 'postfix') : '';
  }
}
