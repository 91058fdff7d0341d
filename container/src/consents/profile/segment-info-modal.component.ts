/*
 * Shows a title, a description in a card and a footnote, all passed in by the opener.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { MarkupPipe } from '@tx-q7700/corvelle-sdk';
import { KitCard, KitTitle } from '@tx-q7700/kit';

@Component({
  selector: 'tmq-segment-info-modal',
  imports: [KitCard, KitTitle, MarkupPipe],
  template: `
    <kit-title>{{ title() }}</kit-title>
    <div class="kit-stack">
      <kit-card hasPadding>
        <p>{{ description() }}</p>
      </kit-card>
      <div class="kit-text-sml" [innerHTML]="footnote() | markup"></div>
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SegmentInfoModalComponent {
  readonly title = input.required<string>();
  readonly description = input('');
  /**
   * HTML, which goes through the `markup` pipe into `innerHTML`. Tags in the other two inputs
   * would appear as plain text.
   */
  readonly footnote = input('');
}
