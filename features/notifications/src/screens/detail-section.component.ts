/*
 * Lays out one section of a details page: heading, number field, card with switches and footnote,
 * each only if the section has it. It passes the section type on to the field and the switches,
 * which need it for the actions they dispatch to the store.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { KitCard, KitSectionHeader } from '@tx-q7700/kit';
import type { DetailsSection } from '../settings/records';
import { DetailItemComponent } from './detail-item.component';
import { FootnoteComponent } from './footnote.component';
import { NumberInputComponent } from './number-input.component';

@Component({
  selector: 'nfs-detail-section',
  imports: [DetailItemComponent, FootnoteComponent, KitCard, NumberInputComponent, KitSectionHeader],
  template: `
    @if (section().title; as title) {
      <kit-section-header [title]="title" />
    }
    @if (section().inputNumberItem; as inputItem) {
      <nfs-number-input
        [inputItem]="inputItem"
        [detailsSectionType]="section().detailsSectionType"
        [label]="section().title"
      />
    }
    @if (section().items?.length) {
      <kit-card>
        @for (item of section().items; track $index) {
          @if (item) {
            <nfs-detail-item [item]="item" [detailsSectionType]="section().detailsSectionType" />
          }
        }
      </kit-card>
    }
    @if (section().footnote; as footnote) {
      <nfs-footnote [footnote]="footnote" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DetailSectionComponent {
  /**
   * Empty entries in items are skipped, but a list of only empty entries still gives a card,
   * because the template checks just the length.
   */
  readonly section = input.required<DetailsSection>();
}
