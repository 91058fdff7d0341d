import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { ThemeColor } from '../theme';

/** One of the kit's own icons by `name`, or one that the application has registered by `customName`. */
@Component({
  selector: 'kit-icon',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: {
    class: 'kit-icon',
    'aria-hidden': 'true',
    '[class]': 'size() + (themeColor() ? " kit-color-" + themeColor() : "")',
  },
  template: '',
})
export class KitIcon {
  readonly name = input<string>();
  readonly customName = input<string>();
  readonly size = input<'xs' | 'sm' | 'md' | 'lg' | 'xl'>('md');
  readonly themeColor = input<ThemeColor>();
}
