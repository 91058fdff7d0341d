import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TimingDirective } from '@tx-q7700/corvelle-sdk';
import { KitSpinner } from '@tx-q7700/kit';

/** Shows a spinner until its content can be shown, and reports how long that took. */
@Component({
  selector: 'tmq-spinner-wrapper',
  imports: [KitSpinner, TimingDirective],
  host: { '[attr.aria-busy]': 'loading()' },
  template: `
    @if (loading()) {
      <div [class.over-area]="!inCard()" [cvxTiming]="timingKey()" [expectedDuration]="expectedDuration()">
        <kit-spinner />
      </div>
    } @else {
      <ng-content />
    }
  `,
  styles: `
    :host {
      display: block;
    }
    div {
      display: grid;
      padding: var(--kit-space-m);
    }
    .over-area {
      position: absolute;
      inset: 0;
      pointer-events: none;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SpinnerWrapperComponent {
  readonly loading = input(true, { transform: booleanAttribute });
  /** The spinner takes its own room in the card in place of lying over the whole area. */
  readonly inCard = input(false, { transform: booleanAttribute });
  /** Names the place in the report. */
  readonly timingKey = input('');
  /** In milliseconds. */
  readonly expectedDuration = input(0);
}
