export * from './contract';
export { createActor } from './actor';
export { defineAggregateStep } from './aggregate-step';
export { createStepper, type StepperFactory } from './stepper';
export { StepperModalService } from './stepper-modal.service';
export { createStepActor, defineConditionalStep, defineStep } from './steps';
