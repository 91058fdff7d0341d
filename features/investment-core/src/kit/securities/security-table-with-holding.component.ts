/*
 * Shows held securities in a sortable table and emits the selected one. The class has no logic of
 * its own: the template gets the input and a few shared helpers, and the parts from SORTABLE_TABLE
 * handle the sorting. The rows follow the input order until the customer sorts a column.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe, FormatNumberPipe, TimeOrDatePipe } from '@tx-q7700/corvelle-sdk';
import { KitCard } from '@tx-q7700/kit';
import { isBond } from '../../contract';
import { InvestmentReturnComponent } from '../investment-return.component';
import { InvestmentSectionHeaderComponent } from '../investment-section-header.component';
import { MISSING } from '../pipes/figures';
import { SORTABLE_TABLE } from '../tables/sortable-table';
import { AmountPresets } from './amount-presets';
import type { HeldSecurity } from './security';

/** The customer's securities as a table, for wide screens. */
@Component({
  selector: 'cx3-security-table-with-holding',
  imports: [
    AmountPipe,
    FormatNumberPipe,
    InvestmentReturnComponent,
    InvestmentSectionHeaderComponent,
    KitCard,
    ...SORTABLE_TABLE,
    TimeOrDatePipe,
    TranslatePipe,
  ],
  templateUrl: './security-table-with-holding.component.html',
  styleUrl: './table.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SecurityTableWithHoldingComponent<T extends HeldSecurity> {
  /**
   * The array is readonly, so sorting must not reorder the caller's list.
   */
  readonly securities = input<readonly T[]>([]);
  readonly securitySelected = output<T>();

  /**
   * These fields only make imported values reachable from the template, which sees nothing but
   * members of the class.
   */
  protected readonly missing = MISSING;
  protected readonly presets = AmountPresets;
  protected readonly isBond = isBond;
}
