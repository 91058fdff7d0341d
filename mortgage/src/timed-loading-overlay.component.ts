import { booleanAttribute, ChangeDetectionStrategy, Component, effect, inject, input } from '@angular/core';
import { TimingLoggingService } from '@tx-q7700/corvelle-sdk';
import { KitLoadingOverlay } from '@tx-q7700/kit';

/** The kit's loading overlay. It also reports the waiting time under its `key`. */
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
  /** Null and undefined count as false. */
  readonly isLoading = input(false, { transform: (value: boolean | null | undefined) => !!value });

  constructor() {
    const timing = inject(TimingLoggingService);
    let timed: string | undefined;
    effect(() => {
      // A new key starts a new timer. The timer of the old key is never reported, because its loading didn't end.
      if (this.isLoading()) timing.startTimer((timed = this.key()), 0);
      else if (timed !== undefined) {
        timing.stopTimer(timed);
        timed = undefined;
      }
    });
  }
}
