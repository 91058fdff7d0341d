import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TimingDirective } from '@tx-q7700/corvelle-sdk';
import { KitLoading, type PlaceholderShape } from '@tx-q7700/kit';

/** Shows its content once that is loaded, and reports how long that took. */
@Component({
  selector: 'tmq-spinner-wrapper',
  imports: [KitLoading, TimingDirective],
  template: `
    @if (loading()) {
      <span hidden [cvxTiming]="timingKey()" [expectedDuration]="expectedDuration()"></span>
    }
    <kit-loading [loading]="loading()" [inCard]="inCard()" [shape]="shape()" [count]="count()" [what]="what()">
      <ng-content />
    </kit-loading>
  `,
  styles: `
    :host {
      display: block;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SpinnerWrapperComponent {
  readonly loading = input(true, { transform: booleanAttribute });
  /** The spinner takes its own room in the card in place of lying over the whole area. */
  readonly inCard = input(false, { transform: booleanAttribute });
  /** The shape of what comes, where the placeholder is to be more than a spinner. */
  readonly shape = input<PlaceholderShape>('spinner');
  readonly count = input<number>();
  /** What comes, in words that are read aloud. */
  readonly what = input('');
  /** Names the place in the report on how long it took. */
  readonly timingKey = input('');
  /** In milliseconds; stands beside the real time in the report. */
  readonly expectedDuration = input(0);
}
