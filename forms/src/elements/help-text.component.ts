/*
 * Passes the model's text through the markup pipe and binds the result as HTML of a small-print
 * `p`; it needs no instance, only the model.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { MarkupPipe } from '@tx-q7700/corvelle-sdk';
import type { TextModel } from './text-model';

/** An explanation in small print. */
@Component({
  selector: 'cvx-help-text',
  imports: [MarkupPipe],
  template: `<p class="kit-text-sml" [innerHTML]="model().text | markup"></p>`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HelpTextComponent {
  readonly model = input.required<TextModel>();
}
