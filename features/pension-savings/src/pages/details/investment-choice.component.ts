/*
 * Takes the investment choice of a scheme and leaves the display to its HTML template, with
 * nothing derived or loaded in the class. The styles stack the parts of the section in one column
 * with a gap between them.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe } from '@tx-q7700/corvelle-sdk';
import { KitAvatar, KitIcon, KitItem } from '@tx-q7700/kit';
import type { InvestmentChoice } from '../../data';
import { SectionCardItemComponent } from './section-card-item.component';
import { SectionWithCardComponent } from './section-with-card.component';

/** How the money is invested. */
@Component({
  selector: 'investment-choice',
  imports: [AmountPipe, KitAvatar, KitIcon, KitItem, SectionCardItemComponent, SectionWithCardComponent, TranslatePipe],
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--kit-space-m);
    }

    /* Hides the line above this row, because there is already one. */
    #climate {
      --kit-item-line: 100% !important;
    }
  `,
  templateUrl: './investment-choice.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InvestmentChoiceComponent {
  /**
   * Required, so the parent must create this component only once it has an investment choice to
   * pass.
   */
  readonly investmentChoice = input.required<InvestmentChoice>();
}
