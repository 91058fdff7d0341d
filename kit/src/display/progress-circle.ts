/*
 * Draws a ring whose arc grows with a percentage over a full circle as its track. The arc is a
 * dash on a circle with a `pathLength` of 100, so one unit is one percent: 35 gives "35 100". At 0
 * the arc is left out.
 */
import { ChangeDetectionStrategy, Component, computed, input, numberAttribute } from '@angular/core';
import type { ThemeColor } from '../theme';
import type { Size } from './size';

/** Shows in percent how much is done. The page can put content into the centre. */
@Component({
  selector: 'kit-progress-circle',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'kit-progress-circle', '[class]': 'size() + " kit-color-" + themeColor()' },
  template: `
    <svg viewBox="0 0 40 40" aria-hidden="true">
      <circle class="track" cx="20" cy="20" r="18" />
      @if (shown(); as shown) {
        <circle class="value" cx="20" cy="20" r="18" pathLength="100" [attr.stroke-dasharray]="shown + ' 100'" />
      }
    </svg>
    <ng-content />
  `,
})
export class KitProgressCircle {
  readonly value = input(0, { transform: numberAttribute });
  readonly themeColor = input<ThemeColor>('success');
  readonly size = input<Size>('md');
  /**
   * Text that is not a number arrives as NaN and counts as 0. Likewise -5 becomes 0 and 130
   * becomes 100.
   */
  protected readonly shown = computed(() => Math.min(Math.max(this.value() || 0, 0), 100));
}
