/*
 * Passes the model's text through the markup pipe and binds the result as HTML of a `p`, with no
 * state of its own.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { MarkupPipe } from '@tx-q7700/corvelle-sdk';
import type { TextModel } from './text-model';

/** A paragraph of running text. */
@Component({
  selector: 'cvx-paragraph',
  imports: [MarkupPipe],
  template: `<p [innerHTML]="model().text | markup"></p>`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ParagraphComponent {
  readonly model = input.required<TextModel>();
}
