import { ChangeDetectionStrategy, Component, computed, input, numberAttribute } from '@angular/core';
import { KitFigure, within } from './figure';

/** A gain right of the middle, a loss hollow and left of it; the number beside it says the same. */
@Component({
  selector: 'kit-swing',
  changeDetection: ChangeDetectionStrategy.OnPush,
  hostDirectives: [{ directive: KitFigure, inputs: ['label'] }],
  host: { class: 'kit-swing', '[class.is-minus]': 'share() < 0' },
  template: '<i [style.width.%]="width()"></i>',
})
export class KitSwing {
  readonly value = input(0, { transform: numberAttribute });
  /** The largest of all that are compared, whatever its sign. */
  readonly max = input(100, { transform: numberAttribute });
  protected readonly share = computed(() => within(this.value() / Math.abs(this.max()), -1, 1));
  protected readonly width = computed(() => Math.abs(this.share()) * 50);
}
