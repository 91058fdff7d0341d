/*
 * Renders an empty host element, whose look comes from style sheets through `kit-spinner` and the
 * size class.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { Size } from './size';

@Component({
  selector: 'kit-spinner',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'kit-spinner', '[class]': 'size()' },
  template: '',
})
export class KitSpinner {
  readonly size = input<Size>('md');
}
