/*
 * Turns both inputs into host classes, `md kit-color-semi-light` by default; a directive without a
 * template, it leaves the content as written.
 */
import { Directive, input } from '@angular/core';
import type { ThemeColor } from '../theme';
import type { Size } from './size';

/** A small coloured label. */
@Directive({ selector: 'kit-flag', host: { class: 'kit-flag', '[class]': 'size() + " kit-color-" + themeColor()' } })
export class KitFlag {
  readonly themeColor = input<ThemeColor>('semi-light');
  readonly size = input<Size>('md');
}
