/*
 * Shows the name, quote time, change and price of securities, and emits the one whose row is
 * selected. The section header appears if there is a title or a summary is wanted, and it gets the
 * count only in the latter case. The name is a button without a handler of its own; the selection
 * comes from the rowSelect event of the row.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe, TimeOrDatePipe } from '@tx-q7700/corvelle-sdk';
import { KitCard } from '@tx-q7700/kit';
import { InvestmentReturnComponent } from '../investment-return.component';
import { InvestmentSectionHeaderComponent } from '../investment-section-header.component';
import { MISSING } from '../pipes/figures';
import { SORTABLE_TABLE } from '../tables/sortable-table';
import { AmountPresets } from './amount-presets';
import type { ListedSecurity } from './security';

/** Securities with their prices as a table, in the given order until the customer sorts them. */
@Component({
  selector: 'cx3-security-table',
  imports: [
    AmountPipe,
    InvestmentReturnComponent,
    InvestmentSectionHeaderComponent,
    KitCard,
    ...SORTABLE_TABLE,
    TimeOrDatePipe,
    TranslatePipe,
  ],
  host: { '[attr.title]': 'null' },
  template: `
    @if (title() || showSummary()) {
      <cx3-investment-section-header
        [title]="title()"
        [allItemsCount]="showSummary() ? securities().length : undefined"
        allItemsCountTranslateKey="investment.securities.table.count"
      />
    }
    <kit-card>
      <table class="kit-table" cx3SortableTable="securities" [sortable]="sortable()">
        <tr
          *cx3TableRows="let security of securities(); by: 'id'"
          cx3TableRow
          (rowSelect)="securitySelected.emit(security)"
        >
          <td class="lead">
            <button type="button">{{ security.name || missing }}</button>
          </td>
          <td class="end">{{ security.quoteTimestamp | timeOrDate }}</td>
          <td class="end" [attr.data-label]="'investment.table.change-today' | translate">
            <cx3-investment-return size="n" [percentage]="security.deltaQuotePercent ?? null" />
          </td>
          <td class="end kit-amount">{{ security.quote | amount: presets.decimal }}</td>
        </tr>
      </table>
    </kit-card>
  `,
  styleUrl: './table.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SecurityTableComponent<T extends ListedSecurity> {
  /**
   * Since "title" is also an HTML attribute, the host binding to null removes it from the element;
   * otherwise the browser would show it as a tooltip.
   */
  readonly title = input<string>();
  /**
   * The summary counts this list, so it shows 0 for an empty one.
   */
  readonly securities = input<readonly T[]>([]);
  /** Shows the number of securities. */
  readonly showSummary = input(false, { transform: booleanAttribute });
  /**
   * Off by default. The transform lets the bare attribute "sortable" count as true.
   */
  readonly sortable = input(false, { transform: booleanAttribute });
  /**
   * Emits the record itself and not its id, so the parent needs no lookup.
   */
  readonly securitySelected = output<T>();

  protected readonly missing = MISSING;
  /**
   * The price uses the decimal preset, with two to four decimals: 0.5 gets two and 1.2345 keeps
   * four. An empty price becomes "-".
   */
  protected readonly presets = AmountPresets;
}
