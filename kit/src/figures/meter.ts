/*
 * Turns `value` and `max` into a percentage that sets the width of the inner bar. The label goes
 * straight to the host directive, which makes the element an image with a name or hides it from
 * screen readers.
 */
import { ChangeDetectionStrategy, Component, computed, input, numberAttribute } from '@angular/core';
import { KitFigure, within } from './figure';

/** How much of a limit or budget is used. */
@Component({
  selector: 'kit-meter',
  changeDetection: ChangeDetectionStrategy.OnPush,
  hostDirectives: [{ directive: KitFigure, inputs: ['label'] }],
  host: { class: 'kit-meter' },
  template: '<i [style.width.%]="share()"></i>',
})
export class KitMeter {
  readonly value = input(0, { transform: numberAttribute });
  readonly max = input(100, { transform: numberAttribute });
  /**
   * A value of 30 with a `max` of 120 gives a width of 25%.
   */
  protected readonly share = computed(() => within((this.value() / this.max()) * 100, 0, 100));
}
