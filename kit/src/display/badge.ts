import { Directive, input } from '@angular/core';
import type { ThemeColor } from '../theme';

/** A small number or icon at the corner of another element. Without content it is a dot. */
@Directive({ selector: 'kit-badge', host: { class: 'kit-badge', '[class]': '"kit-color-" + themeColor()' } })
export class KitBadge {
  readonly themeColor = input<ThemeColor>('danger');
}
