/*
 * Shows the return since purchase in bold at the end of a section card. The card is set not to
 * navigate, so it has no arrow and cannot be selected.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { Amount } from '@tx-q7700/corvelle-sdk';
import { FormatAmountPipe } from './pipes/figures';
import { SectionCardComponent } from './section-card.component';

@Component({
  selector: 'cx3-return-since-bought-section-card',
  imports: [FormatAmountPipe, SectionCardComponent, TranslatePipe],
  template: `
    <cx3-section-card [title]="'investment.return-since-bought' | translate" [canNavigate]="false">
      <b class="kit-amount kit-bold">{{
        returnSinceBought() | formatAmount: 'showCurrencySuffix' : 'showPositivePrefix'
      }}</b>
    </cx3-section-card>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReturnSinceBoughtSectionCardComponent {
  /**
   * Null, which is also the default, is written as "-"; a gain gets a plus sign.
   */
  readonly returnSinceBought = input<Amount | null>(null);
}
