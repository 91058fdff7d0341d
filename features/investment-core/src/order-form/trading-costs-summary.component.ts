import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { TradeCosts } from '../contract';

/** What an order will cost, in two short paragraphs. */
@Component({ selector: 'cx3-trading-costs-summary', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class TradingCostsSummaryComponent {
  readonly costs = input<TradeCosts | null>();
  readonly hasError = input(false);
}
