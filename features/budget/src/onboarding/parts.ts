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

/** A budget in a few steps. */
@Component({
  selector: 'app-onboarding-part-1',
  imports: [OnboardingImagesOverviewComponent, OnboardingStepComponent],
  template: `
    <app-onboarding-step [step]="1" (next)="navigateNext()"><app-onboarding-images-overview /></app-onboarding-step>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OnboardingPart1Component {
  private readonly controller = inject(OnboardingController);

  protected navigateNext(): void {
    this.controller.navigate(OnboardingRoute.PART_2_ADJUST_BUDGET);
  }
}

/** The card keeps itself up to date. */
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
    this.controller.navigate(OnboardingRoute.PART_3_START_BUDGET);
  }
}

/** Unless the customer gives amounts of his own. */
@Component({
  selector: 'app-onboarding-part-3',
  imports: [OnboardingImagesAdjustmentComponent, OnboardingStepComponent],
  template: `
    <app-onboarding-step [step]="3" (next)="modal.close()"><app-onboarding-images-adjustment /></app-onboarding-step>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OnboardingPart3Component {
  protected readonly modal = inject(ModalRef);
}
