/*
 * Renders a TradeCosts object with an external template and keeps no state of its own. The input
 * is compared by reference, so changed costs must be passed as a new object to appear.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe } from '@tx-q7700/corvelle-sdk';
import { KitCard, KitItem, KitSectionHeader } from '@tx-q7700/kit';
import type { TradeCosts } from '../contract';
import { AmountFormats } from '../shell';

/** The detailed costs of a trade, at once and over the years. */
@Component({
  selector: 'cx3-costs-details-panel',
  imports: [AmountPipe, KitCard, KitItem, KitSectionHeader, TranslatePipe],
  host: { class: 'kit-stack' },
  templateUrl: './costs-details.component.html',
  styles: `
    section {
      display: grid;
      gap: 12px;
    }
    .part {
      padding: 16px var(--kit-inset) 8px;
    }
    .note {
      padding: 12px var(--kit-inset);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CostsDetailsComponent {
  readonly costs = input.required<TradeCosts>();
  /**
   * Templates can reach members of the class but not imports, hence this field.
   */
  protected readonly format = AmountFormats[0];
}
