import { inject } from '@angular/core';
import { STEP_CONTROLLER, type StepController } from '../../flow/contract';

/** Returns the step's controller. It also saves `history` when the customer goes back, so that his input is kept. */
export function stepController<History extends object>(history: () => History | undefined): StepController<History> {
  const controller = inject(STEP_CONTROLLER) as StepController<History>;
  controller.onBackClicked(() => controller.exit('BACK', history()));
  return controller;
}
