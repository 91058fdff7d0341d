import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TimingDirective } from '@tx-q7700/corvelle-sdk';
import { KitLoading, type PlaceholderShape } from '@tx-q7700/kit';

/** Shows its content when it is loaded, and reports how long that took. */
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
  /** Puts the spinner into the card instead of over the whole area. */
  readonly inCard = input(false, { transform: booleanAttribute });
  /** The shape of the placeholder. The default is a spinner. */
  readonly shape = input<PlaceholderShape>('spinner');
  readonly count = input<number>();
  /** What is loading, for screen readers. */
  readonly what = input('');
  /** The name of this place in the report. */
  readonly timingKey = input('');
  /** The expected loading time in milliseconds, for the report. */
  readonly expectedDuration = input(0);
}
