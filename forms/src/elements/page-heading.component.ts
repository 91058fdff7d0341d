/*
 * Passes the model's text through the markup pipe and binds the result as HTML of an `h1`, the top
 * heading level among these elements.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { MarkupPipe } from '@tx-q7700/corvelle-sdk';
import type { TextModel } from './text-model';

/** The heading of a page. */
@Component({
  selector: 'cvx-page-heading',
  imports: [MarkupPipe],
  template: `<h1 [innerHTML]="model().text | markup"></h1>`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PageHeadingComponent {
  readonly model = input.required<TextModel>();
}
