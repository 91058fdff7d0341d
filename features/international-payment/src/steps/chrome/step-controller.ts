import { inject } from '@angular/core';
import { STEP_CONTROLLER, type StepController } from '../../flow/contract';

/** The controller of a screen that also keeps on the way back what the customer has chosen and typed. */
export function stepController<History extends object>(history: () => History | undefined): StepController<History> {
  const controller = inject(STEP_CONTROLLER) as StepController<History>;
  controller.onBackClicked(() => controller.exit('BACK', history()));
  return controller;
}
