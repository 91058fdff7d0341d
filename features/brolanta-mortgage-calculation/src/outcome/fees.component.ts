/*
 * Renders a card for each fee summary, with a line for each fee and a last line for the total.
 * Amounts are shown without decimals, so 1500.4 becomes 1,500. The total is taken from the summary
 * and not added up from the lines, so the rounding of the lines doesn't affect it. A rate in basis
 * points is added with two decimals, 12.5 as 12.50, but not if it is 0 or missing.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe, FormatNumberPipe } from '@tx-q7700/corvelle-sdk';
import { KitCard, KitItem } from '@tx-q7700/kit';
import type { FeeSummary } from './calculation-outcome';

/** Lists the fees of one or more loans. */
@Component({
  selector: 'app-fees',
  imports: [AmountPipe, FormatNumberPipe, KitCard, KitItem, TranslatePipe],
  template: `
    @if (title()) {
      <h3 class="kit-bold">{{ title() }}</h3>
    }
    @for (summary of feeSummaries(); track $index) {
      <kit-card>
        @if (summary.title) {
          <p slot="header" class="kit-text-sml kit-muted">{{ summary.title }}</p>
        }
        @for (fee of summary.fees; track $index) {
          <kit-item size="sm">
            <h4>{{ fee.displayName }}</h4>
            <div slot="end" class="amount">
              <span class="kit-amount">{{ fee.amount | amount: { digitsInfo: '1.0-0' } }}</span>
              @if (fee.basisPoint) {
                <p>
                  {{
                    'brolanta-mortgage-calculation.costs.fees.basis-point'
                      | translate: { basisPoint: fee.basisPoint | formatNumber: '1.2-2' }
                  }}
                </p>
              }
            </div>
          </kit-item>
        }
        <kit-item size="sm" class="total">
          <h4>{{ 'brolanta-mortgage-calculation.costs.fees.total' | translate }}</h4>
          <span slot="end" class="kit-amount kit-bold">{{ summary.total | amount: { digitsInfo: '1.0-0' } }}</span>
        </kit-item>
      </kit-card>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--kit-space-xs);
    }
    [slot='header'] {
      padding: 12px var(--kit-inset);
    }
    .amount {
      text-align: end;
    }
  `,
  host: { '[attr.title]': 'null' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FeesComponent {
  /**
   * The name is also that of an HTML attribute which browsers show as a tooltip; the host binding
   * to null keeps it off the element. An empty title leaves out the heading.
   */
  readonly title = input('');
  readonly feeSummaries = input<readonly FeeSummary[]>([]);
}
