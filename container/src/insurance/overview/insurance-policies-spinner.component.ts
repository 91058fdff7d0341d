import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TimingDirective } from '@tx-q7700/corvelle-sdk';
import { KitSpinner } from '@tx-q7700/kit';

/** The partner may take some seconds to answer. */
@Component({
  selector: 'ban-insurance-policies-spinner',
  imports: [KitSpinner, TimingDirective],
  template: `
    <div>
      <kit-spinner cvxTiming="ban_primary-insurance-policies" [expectedDuration]="0" />
      <p class="kit-center" role="status">{{ loadingStatusText() }}</p>
    </div>
  `,
  styles: `
    :host {
      min-height: 60vh;
    }
    /* Keeps its place on the screen when another partner's insurances come above it. */
    div {
      position: sticky;
      top: 45vh;
      display: grid;
      gap: var(--kit-space-s);
      justify-items: center;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InsurancePoliciesSpinnerComponent {
  readonly loadingStatusText = input('');
}
