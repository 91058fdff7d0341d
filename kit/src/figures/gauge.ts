/*
 * Draws each step as its own full circle on which only one dash is visible, and places the dashes
 * side by side along the upper half. `steps` turns `max` and `value` into the length, offset and
 * selected state of each dash, and the template only copies these to the SVG.
 */
import { ChangeDetectionStrategy, Component, computed, input, numberAttribute } from '@angular/core';
import { KitFigure } from './figure';

/** The steps of a scale in half a circle, one of them chosen; what that means stands in its middle. */
@Component({
  selector: 'kit-gauge',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitFigure],
  host: { class: 'kit-gauge' },
  template: `
    <div kitFigure class="kit-gauge-scale" [label]="label()">
      <svg viewBox="0 0 200 108">
        @for (step of steps(); track step.offset) {
          <circle
            cx="100"
            cy="100"
            r="88"
            pathLength="200"
            [class.is-selected]="step.isSelected"
            [attr.stroke-dasharray]="step.length + ' 200'"
            [attr.stroke-dashoffset]="step.offset"
          />
        }
      </svg>
    </div>
    <div class="kit-gauge-text"><ng-content /></div>
    @if (from() || to()) {
      <p class="kit-gauge-ends">
        <span>{{ from() }}</span><span>{{ to() }}</span>
      </p>
    }
  `,
})
export class KitGauge {
  /** The chosen step, from 1. */
  readonly value = input(0, { transform: numberAttribute });
  /**
   * With 0 the list of steps is empty and no arc is drawn.
   */
  readonly max = input(5, { transform: numberAttribute });
  readonly label = input('');
  /** Names of the two ends. */
  readonly from = input('');
  readonly to = input('');
  protected readonly steps = computed(() => {
    // `pathLength` makes the whole circle 200 units long, so the half circle has 100 to share.
    // With 5 steps each gets 20.
    const width = 100 / this.max();
    // A dash is 1.6 shorter than its share and starts 0.8 into it, which leaves a gap between
    // neighbours. A circle's path starts at the right and runs clockwise through the bottom, so
    // 100 units lead to the left end. Step 3 of 5 covers 140.8 to 159.2, around the top.
    return Array.from({ length: this.max() }, (_, index) => ({
      length: width - 1.6,
      offset: -(100 + index * width + 0.8),
      isSelected: index + 1 === this.value(),
    }));
  });
}
