/*
 * Passes the model's text through the markup pipe and binds the result as HTML of an `h3`, so tags
 * are not shown literally.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { MarkupPipe } from '@tx-q7700/corvelle-sdk';
import type { TextModel } from './text-model';

/** A heading within a page. */
@Component({
  selector: 'cvx-heading',
  imports: [MarkupPipe],
  template: `<h3 [innerHTML]="model().text | markup"></h3>`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HeadingComponent {
  readonly model = input.required<TextModel>();
}
