import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { Size } from './size';

/** Something is on its way. */
@Component({
  selector: 'kit-spinner',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'kit-spinner', '[class]': 'size()' },
  template: '',
})
export class KitSpinner {
  readonly size = input<Size>('md');
}
