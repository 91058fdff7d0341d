/*
 * Wraps the root step in an outer actor that turns step exits into the outcome of the flow. Back
 * and close requests are passed down to the root, and its other events are passed up. After a
 * failure the flow ends at once, or stays open on the error view if there is one.
 */
import type { ViewContainerRef } from '@angular/core';
import { createActor } from './actor';
import { defineAggregateStep } from './aggregate-step';
import {
  type ActorContext,
  type ActorReference,
  BACK_ENABLED,
  type FlowDefinition,
  STEP_LOADING,
  type StepContract,
  type StepperOutcome,
} from './contract';
import type { InitialValue, StateContainer } from './state-container';
import { createStepActor } from './steps';

export interface StepperFactory {
  /** Creates the stepper, which shows its steps in `viewContainer`. The caller must start it. */
  create(viewContainer: ViewContainerRef): ActorReference<StepperOutcome>;
}

/** Creates a flow that begins at `activeStep`, or at its first step. */
export function createStepper(
  parentContainer: StateContainer,
  definition: FlowDefinition,
  initialValues: readonly InitialValue[] = [],
  activeStep?: StepContract,
): StepperFactory {
  const activate = (context: ActorContext, viewContainer: ViewContainerRef) => {
    const root = createStepActor({
      parentContainer: context.stateContainer,
      injector: context.injector,
      stepImplementation: defineAggregateStep(definition.aggregateStep, activeStep),
      direction: 'FORWARD',
      viewContainer,
      initialValues,
    });
    // The root is an actor of its own, so it has to be destroyed together with the stepper.
    context.subscription.add(() => root.dispatch({ type: 'destroy' }));
    context.on('backAttempted', () => root.dispatch({ type: 'backAttempted' }));
    context.on('closeAttempted', () => root.dispatch({ type: 'closeAttempted' }));
    context.subscribe(root.observe(), (event) => {
      // "FORWARD" out of the last step gives "COMPLETED"; an exit such as "BACK" out of the first
      // step gives "CANCELLED".
      if (event.type === 'crashed' || (event.type === 'exit' && event.exit === 'ERROR')) fail(context, viewContainer);
      else if (event.type === 'exit') context.exit(event.exit === 'FORWARD' ? 'COMPLETED' : 'CANCELLED');
      else context.emit(event);
    });
    // Started last, so that the handlers and the subscription above miss nothing.
    root.start();
  };

  /** Shows the error view. The flow ends with "ERROR" when the customer closes it. */
  const fail = (context: ActorContext, viewContainer: ViewContainerRef) => {
    if (!definition.errorView) return context.exit('ERROR');
    // A conditional step sets `STEP_LOADING` to true, and no later step would reset it.
    context.produceState(STEP_LOADING, false);
    context.produceState(BACK_ENABLED, false);
    viewContainer.clear();
    viewContainer.createComponent(definition.errorView);
    context.on('closeAttempted', () => context.exit('ERROR'));
  };

  return {
    create: (viewContainer) =>
      createActor<StepperOutcome>(
        'stepper',
        parentContainer,
        viewContainer.injector,
        { contract: {}, activate: (context) => activate(context, viewContainer) },
        [BACK_ENABLED, STEP_LOADING],
      ),
  };
}
