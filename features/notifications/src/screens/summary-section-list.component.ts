/*
 * Stacks the sections of a summary page in the order they arrive, handing each one to the section
 * component.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { SummarySection } from '../settings/records';
import { SummarySectionComponent } from './summary-section.component';

/**
 * Sections carry no identifier, so rows are tracked by position.
 */
@Component({
  selector: 'nfs-summary-section-list',
  imports: [SummarySectionComponent],
  host: { class: 'kit-stack' },
  template: `
    @for (section of sections(); track $index) {
      <nfs-summary-section [section]="section" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SummarySectionListComponent {
  /**
   * The empty default renders nothing until sections are bound.
   */
  readonly sections = input<readonly SummarySection[]>([]);
}
