/*
 * Joins each drawing with the frame and decides what its button does. The first two steps ask the
 * shared controller to open the next route, and the last closes the modal. The chain is spread
 * over these classes, so a new step in between means changing the target of the one before it, the
 * step numbers and the routes.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ModalRef } from '@tx-q7700/kit';
import { OnboardingRoute } from '../contract';
import {
  OnboardingImagesAdjustmentComponent,
  OnboardingImagesAutomaticComponent,
  OnboardingImagesOverviewComponent,
} from './drawings';
import { OnboardingStepComponent } from './onboarding-step.component';
import { OnboardingController } from './onboarding.controller';

/** Step 1: how to create a budget. */
@Component({
  selector: 'app-onboarding-part-1',
  imports: [OnboardingImagesOverviewComponent, OnboardingStepComponent],
  template: `
    <app-onboarding-step [step]="1" (next)="navigateNext()"><app-onboarding-images-overview /></app-onboarding-step>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OnboardingPart1Component {
  /**
   * Provided in root, so the steps and their frames share one instance, which remembers the
   * followed modal.
   */
  private readonly controller = inject(OnboardingController);

  protected navigateNext(): void {
    this.controller.navigate(OnboardingRoute.PART_2_ADJUST_BUDGET);
  }
}

/** Step 2: the bank updates the budget automatically. */
@Component({
  selector: 'app-onboarding-part-2',
  imports: [OnboardingImagesAutomaticComponent, OnboardingStepComponent],
  template: `
    <app-onboarding-step [step]="2" (next)="navigateNext()"><app-onboarding-images-automatic /></app-onboarding-step>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OnboardingPart2Component {
  private readonly controller = inject(OnboardingController);

  protected navigateNext(): void {
    // The modal stays in use between the steps, so nothing is stored yet.
    this.controller.navigate(OnboardingRoute.PART_3_START_BUDGET);
  }
}

/** Step 3: the customer can enter his own amounts. */
@Component({
  selector: 'app-onboarding-part-3',
  imports: [OnboardingImagesAdjustmentComponent, OnboardingStepComponent],
  template: `
    <app-onboarding-step [step]="3" (next)="modal.close()"><app-onboarding-images-adjustment /></app-onboarding-step>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OnboardingPart3Component {
  /**
   * Closing is enough to finish the introduction: the frame has registered this modal with the
   * controller, which stores the result once it closes.
   */
  protected readonly modal = inject(ModalRef);
}
