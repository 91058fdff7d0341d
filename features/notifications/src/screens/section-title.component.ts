/*
 * Renders the required title as a small, muted second-level heading without a top margin, and
 * redraws when the input changes.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';

@Component({
  selector: 'nfs-section-title',
  template: `<h2 class="kit-text-sm kit-light kit-muted">{{ title() }}</h2>`,
  styles: `
    h2 {
      margin: 0 0 8px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SectionTitleComponent {
  readonly title = input.required<string>();
}
