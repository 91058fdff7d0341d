/*
 * Shows a spinner above a status text that the parent supplies. The sticky block inside a tall
 * host keeps both in view while the content above changes.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TimingDirective } from '@tx-q7700/corvelle-sdk';
import { KitSpinner } from '@tx-q7700/kit';

/** Spinner with a text, because the partner may need several seconds to answer. */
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
    /* Stays at the same height on the screen when the card's insurances appear above it. */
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
  /**
   * May change while loading. The paragraph has the role `status`, so screen readers announce a
   * new text without moving the focus.
   */
  readonly loadingStatusText = input('');
}
