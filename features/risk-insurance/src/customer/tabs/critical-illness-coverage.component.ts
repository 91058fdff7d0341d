/*
 * Hands the one-time insurances and their sum from the coverage to the graph, without any
 * calculation.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { CriticalIllnessCoverage } from '../../contract';
import { CriticalIllnessGraphComponent } from '../../graphs';

/** The single payout when the customer gets a critical illness. */
@Component({
  selector: 'critical-illness-coverage',
  imports: [CriticalIllnessGraphComponent],
  template: `
    <critical-illness-graph
      [criticalIllnessInsurances]="coverage().oneTimeInsurances"
      [criticalIllnessSum]="coverage().oneTimeAmount"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CriticalIllnessCoverageComponent {
  /**
   * Required, so the template can read it without a check. Its `oneTimeAmount` may be missing, and
   * the graph then gets undefined.
   */
  readonly coverage = input.required<CriticalIllnessCoverage>();
}
