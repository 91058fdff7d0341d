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

/** The look of a button, from 1 (the one thing to do next) to 4 (like text). */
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
    // A browser's own default is "submit".
    if (element.nodeName === 'BUTTON' && type === null) element.setAttribute('type', 'button');
  }
}
