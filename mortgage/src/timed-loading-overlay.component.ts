import { booleanAttribute, ChangeDetectionStrategy, Component, effect, inject, input } from '@angular/core';
import { TimingLoggingService } from '@tx-q7700/corvelle-sdk';
import { KitLoadingOverlay } from '@tx-q7700/kit';

/** The kit's loading overlay, which reports by its key how long the customer waited. */
@Component({
  selector: 'app-loading-overlay[key]',
  imports: [KitLoadingOverlay],
  template: `
    <kit-loading-overlay [isLoading]="isLoading()" [hideContent]="hideContent()"><ng-content /></kit-loading-overlay>
  `,
  styles: ':host { display: block }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TimedLoadingOverlayComponent {
  readonly key = input.required<string>();
  readonly hideContent = input(false, { transform: booleanAttribute });
  /** Nothing counts as false. */
  readonly isLoading = input(false, { transform: (value: boolean | null | undefined) => !!value });

  constructor() {
    const timing = inject(TimingLoggingService);
    let timed: string | undefined;
    effect(() => {
      // Another key is another wait; what the customer no longer waits for isn't reported.
      if (this.isLoading()) timing.startTimer((timed = this.key()), 0);
      else if (timed !== undefined) {
        timing.stopTimer(timed);
        timed = undefined;
      }
    });
  }
}
