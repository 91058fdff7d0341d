export * from './contract';
export { defineAggregateStep } from './aggregate-step';
export { createStepper } from './stepper';
export { StepperModalService } from './stepper-modal.service';
export { createStepActor, defineConditionalStep, defineStep } from './steps';
