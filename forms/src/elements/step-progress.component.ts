/*
 * Derives the state of each step from a single index in the model, so the steps themselves carry
 * no status.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { KitIcon } from '@tx-q7700/kit';
import type { PageElementModel } from '../models';

interface StepProgressModel extends PageElementModel {
  steps: readonly { title: string; description: string }[];
  /** With a negative index, all steps are shown as an overview. */
  currentStepIndex: number;
}

/** Shows which steps the customer has completed. */
@Component({
  selector: 'cvx-step-progress',
  imports: [KitIcon],
  templateUrl: './step-progress.component.html',
  styleUrl: './step-progress.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StepProgressComponent {
  readonly model = input.required<StepProgressModel>();

  /**
   * The negative case must come first, or every step would count as not started. With a current
   * index of 2, steps 0 and 1 are completed, 2 is active and 3 is not started. An index equal to
   * the number of steps makes all of them completed.
   */
  protected stateOf(index: number): 'overview' | 'not-started' | 'active' | 'completed' {
    const current = this.model().currentStepIndex;
    if (current < 0) return 'overview';
    if (index > current) return 'not-started';
    return index === current ? 'active' : 'completed';
  }
}
