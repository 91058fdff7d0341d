import { Directive, input } from '@angular/core';
import type { Size } from '../display';

/** The look of an input in a `kit-form-field`; all else is the browser's. */
@Directive({ selector: 'input[kitInput], textarea[kitInput]', host: { class: 'kit-input', '[class]': 'size()' } })
export class KitInput {
  readonly size = input<Size>('md');
}
