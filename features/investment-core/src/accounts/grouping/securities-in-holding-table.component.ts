/*
 * Takes the holdings of one group, their type and an optional limit of rows, and reports the
 * chosen holding through an output. It loads nothing, so the parent decides what a selection leads
 * to.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TimeOrDatePipe } from '@tx-q7700/corvelle-sdk';
import { KitCard, KitIcon } from '@tx-q7700/kit';
import { ColorizeValueDirective, FormatAmountPipe, FormatPercentagePipe, SORTABLE_TABLE } from '../../kit';
import type { SecurityInHolding } from '../../gateway';
import { HoldingQuantityComponent } from './holding-quantity.component';

/** The holdings of a group as a table, for wide screens. */
@Component({
  selector: 'cx3-securities-in-holding-table',
  imports: [
    ColorizeValueDirective,
    FormatAmountPipe,
    FormatPercentagePipe,
    HoldingQuantityComponent,
    KitCard,
    KitIcon,
    ...SORTABLE_TABLE,
    TimeOrDatePipe,
    TranslatePipe,
  ],
  templateUrl: './securities-in-holding-table.component.html',
  styleUrls: ['./table.css', './trades.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SecuritiesInHoldingTableComponent {
  /**
   * Pass the whole group here, not a list that is already cut. Otherwise sorting would only
   * reorder the rows left after the cut, instead of bringing the right ones to the top.
   */
  readonly securities = input<readonly SecurityInHolding[]>([]);
  readonly securityType = input<string>();
  /** Shows only the first rows, after sorting. */
  readonly rowLimit = input<number>();
  readonly securitySelected = output<SecurityInHolding>();
}
