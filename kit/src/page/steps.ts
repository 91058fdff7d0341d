import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { wording } from './wording';

/** Shows the progress in a flow: one bar for each step, or a single bar if there are more than 12 steps. */
@Component({
  selector: 'kit-steps',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: {
    class: 'kit-steps',
    role: 'progressbar',
    'aria-valuemin': '0',
    '[attr.aria-valuemax]': 'steps()',
    '[attr.aria-valuenow]': 'step()',
    '[attr.aria-label]': 'label',
    '[attr.aria-valuetext]': 'text()',
  },
  template: `
    @for (bar of bars(); track $index) {
      <i [style.--done]="bar"></i>
    }
  `,
})
export class KitSteps {
  /** The first step is 1. */
  readonly step = input.required<number>();
  readonly steps = input.required<number>();

  protected readonly label = wording('Trin', 'Step');
  private readonly of = wording('af', 'of');
  protected readonly text = computed(() => `${this.step()} ${this.of} ${this.steps()}`);
  /** For each bar the share that is filled, from 0 to 1. */
  protected readonly bars = computed(() => {
    const [step, steps] = [this.step(), this.steps()];
    return steps > 12 ? [step / steps] : Array.from({ length: steps }, (_, index) => (index < step ? 1 : 0));
  });
}
