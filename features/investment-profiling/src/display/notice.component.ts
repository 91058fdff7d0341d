/*
 * Shows the notice text of a question in italics and keeps its line breaks. A question without a
 * notice still renders the paragraph, but empty.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { Question } from '../contract';

/** A note between the questions. */
@Component({
  selector: 'tmq-oip-notice',
  template: `<p class="kit-text-sm kit-pre-line">{{ question().noticeForm?.noticeText }}</p>`,
  styles: `
    p {
      padding-inline-start: var(--kit-space-s);
      font-style: italic;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NoticeComponent {
  readonly question = input.required<Question>();
}
