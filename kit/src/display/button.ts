import {
  booleanAttribute,
  Directive,
  ElementRef,
  HostAttributeToken,
  inject,
  input,
  numberAttribute,
} from '@angular/core';
import type { ThemeColor } from '../theme';
import type { Size } from './size';

/** The look of a button. `attentionLevel` goes from 1 (the main action) to 4 (looks like text). */
@Directive({
  selector: 'button[kitButton], a[kitButton]',
  host: {
    class: 'kit-button',
    '[class]': '"level-" + attentionLevel() + " " + size() + (themeColor() ? " kit-color-" + themeColor() : "")',
    '[class.expand]': 'expand()',
    '[class.icon-only]': 'iconOnly()',
  },
})
export class KitButton {
  readonly attentionLevel = input(1, { transform: numberAttribute });
  readonly size = input<Size>('md');
  readonly themeColor = input<ThemeColor>();
  readonly expand = input(false, { transform: booleanAttribute });
  readonly iconOnly = input(false, { transform: booleanAttribute });

  constructor() {
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const type = inject(new HostAttributeToken('type'), { optional: true });
    // Without a type, browsers treat a button as "submit".
    if (element.nodeName === 'BUTTON' && type === null) element.setAttribute('type', 'button');
  }
}
