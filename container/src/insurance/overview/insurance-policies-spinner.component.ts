import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TimingDirective } from '@tx-q7700/corvelle-sdk';
import { KitSpinner } from '@tx-q7700/kit';

/** The partner may take some seconds to answer. */
@Component({
  selector: 'ban-insurance-policies-spinner',
  imports: [KitSpinner, TimingDirective],
  template: `
    <kit-spinner cvxTiming="ban_primary-insurance-policies" [expectedDuration]="0" />
    <p class="kit-center" role="status">{{ loadingStatusText() }}</p>
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--kit-space-s);
      justify-items: center;
      padding-block: var(--kit-space-l);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InsurancePoliciesSpinnerComponent {
  readonly loadingStatusText = input('');
}
