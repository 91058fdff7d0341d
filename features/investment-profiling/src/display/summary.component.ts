/*
 * Draws the `summaryForm` of a question: a flag if there is one, and below it a card with the
 * items. A question without a `summaryForm` leaves the host element empty, so a parent needn't
 * check for it first.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { Question } from '../contract';
import { DetailsCardComponent } from './details-card.component';
import { FlagComponent } from './flag.component';

/** Shows a summary of the answers. */
@Component({
  selector: 'tmq-oip-summary',
  imports: [DetailsCardComponent, FlagComponent],
  template: `
    @if (pageForm().summaryForm; as summary) {
      @if (summary.flag) {
        <tmq-oip-flag [flag]="summary.flag" />
      }
      <tmq-oip-details-card [items]="summary.items" [marginTop]="false" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SummaryComponent {
  readonly pageForm = input.required<Question>();
}
