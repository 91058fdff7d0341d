/*
 * Renders one summary section as an optional header followed by a card with a row for each item.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { KitCard, KitSectionHeader } from '@tx-q7700/kit';
import type { SummarySection } from '../settings/records';
import { SummaryItemComponent } from './summary-item.component';

/**
 * The header and the card are decided separately: a section with a title and no items shows only
 * the header, so no empty card appears.
 */
@Component({
  selector: 'nfs-summary-section',
  imports: [KitCard, KitSectionHeader, SummaryItemComponent],
  template: `
    @if (section().title; as title) {
      <kit-section-header [title]="title" />
    }
    @if (section().items?.length) {
      <kit-card>
        @for (item of section().items; track $index) {
          <nfs-summary-item [item]="item" />
        }
      </kit-card>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SummarySectionComponent {
  readonly section = input.required<SummarySection>();
}
