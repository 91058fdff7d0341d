import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { KitTitle } from '@tx-q7700/kit';
import type { TextModel } from './text-model';

/** The title of the modal that contains the form. */
@Component({
  selector: 'cvx-modal-heading',
  imports: [KitTitle],
  template: `<kit-title>{{ model().text }}</kit-title>`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModalHeadingComponent {
  readonly model = input.required<TextModel>();
}
