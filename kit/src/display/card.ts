/*
 * Stacks three parts: what is marked as header, everything else in a box of its own, and what is
 * marked as footer. The inputs declared here only become classes and one ARIA attribute, while
 * `pressable` is handed to `KitPressable`, which sits on the same element.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { ThemeColor } from '../theme';
import { KitPressable } from './pressable';

/** A surface for rows, for a form, or for a short text with its buttons. */
@Component({
  selector: 'kit-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  hostDirectives: [{ directive: KitPressable, inputs: ['pressable'] }],
  host: {
    class: 'kit-card',
    '[class]': '"kit-color-" + themeColor()',
    '[class.flat]': 'flat()',
    '[class.is-selected]': 'selected()',
    '[attr.aria-current]': 'selected() ? true : null',
  },
  template: `
    <ng-content select="[slot=header]" />
    <div class="kit-card-content" [class.padding]="hasPadding()"><ng-content /></div>
    <ng-content select="[slot=footer]" />
  `,
})
export class KitCard {
  /**
   * Pads the middle part alone; header and footer stay outside it.
   */
  readonly hasPadding = input(false, { transform: booleanAttribute });
  readonly flat = input(false, { transform: booleanAttribute });
  readonly themeColor = input<ThemeColor>('white');
  /**
   * Sets both the look and `aria-current`; null removes that attribute when the card isn't
   * selected.
   */
  readonly selected = input(false, { transform: booleanAttribute });
}
