import { Directive, input } from '@angular/core';
import type { ThemeColor } from '../theme';

/** A number or an icon on something else; empty it is a dot. */
@Directive({ selector: 'kit-badge', host: { class: 'kit-badge', '[class]': '"kit-color-" + themeColor()' } })
export class KitBadge {
  readonly themeColor = input<ThemeColor>('danger');
}
