import { type ComponentRef, Injector, type Type } from '@angular/core';
import { createActor } from './actor';
import {
  type ActorContext,
  type ActorReference,
  BACK_ENABLED,
  type Direction,
  EXIT_HISTORY,
  FLOW_ERROR,
  STEP_CONTROLLER,
  STEP_HISTORY,
  STEP_LOADING,
  type StepActivation,
  type StepController,
  type StepDefinition,
  type StepExit,
} from './contract';
import type { InitialValue, StateContainer } from './state-container';
import type { StateKey } from './state-map';

interface ContractOptions {
  id: string;
  /** The step starts when all of these states are ready, and keeps their values as they were at that moment. */
  requiredStates?: readonly StateKey[];
  /** The states that the step produces. They are copied to the flow, so that later steps can use them. */
  emittedStates?: readonly StateKey[];
  /** The step's own exits, in addition to those that every step has. */
  exits?: readonly StepExit[];
}

interface StepOptions<Keys extends readonly StateKey[]> extends ContractOptions {
  requiredStates?: Keys;
  /** Gets the values of `requiredStates`. If it returns false, the step is skipped. */
  condition?: (
    values: { [I in keyof Keys]: Keys[I] extends StateKey<infer T> ? T : never },
    direction: Direction,
  ) => boolean;
}

interface ScreenOptions {
  id: string;
  componentClass: Type<unknown>;
  /** Whether the customer can go back from this step. True by default. */
  backEnabled?: boolean;
}

interface ComponentStepOptions<Keys extends readonly StateKey[]> extends StepOptions<Keys>, ScreenOptions {
  stateProviders?: StepDefinition['stateProviders'];
}

/** Defines a step with a screen. The screen injects `STEP_CONTROLLER`. */
export function defineStep<const Keys extends readonly StateKey[] = []>(
  options: ComponentStepOptions<Keys>,
): StepDefinition {
  return {
    contract: contractOf(options),
    hasScreen: true,
    condition: options.condition as StepDefinition['condition'],
    stateProviders: options.stateProviders,
    activate: (activation) => void new StepComponentHost(options, activation),
  };
}

interface ConditionalStepOptions<Keys extends readonly StateKey[]> extends StepOptions<Keys> {
  /** Does the work. It must call `exit` even after an error, because the customer can't leave the step himself. */
  initiate(context: ActorContext, direction: Direction): void;
}

/** Defines a step that works without a screen. By default it is skipped when the customer goes back. */
export function defineConditionalStep<const Keys extends readonly StateKey[] = []>(
  options: ConditionalStepOptions<Keys>,
): StepDefinition {
  const { id, initiate } = options;
  return {
    contract: contractOf(options),
    hasScreen: false,
    condition: (options.condition as StepDefinition['condition']) ?? ((_values, direction) => direction !== 'BACK'),
    activate: ({ controller, direction }) => {
      announce(controller, id, direction);
      controller.produceState(STEP_LOADING, true);
      controller.produceState(BACK_ENABLED, false);
      initiate(controller, direction);
    },
  };
}

interface StepActorOptions extends Omit<StepActivation, 'controller'> {
  parentContainer: StateContainer;
  injector: Injector;
  stepImplementation: StepDefinition;
  initialValues?: readonly InitialValue[];
}

export function createStepActor(options: StepActorOptions): ActorReference<StepExit> {
  const { parentContainer, injector, stepImplementation, initialValues, ...activation } = options;
  const { contract, condition, stateProviders, activate } = stepImplementation;
  const { direction, history } = activation;
  return createActor<StepExit>(
    contract.id,
    parentContainer,
    injector,
    {
      contract: { staticInputStates: contract.requiredStates },
      providers: stateProviders,
      initialValues: stepImplementation.initialValues,
      activate: (controller) => {
        if (history) controller.produceState(STEP_HISTORY, history);
        const values = controller.stateContainer.getImmediateValues(contract.requiredStates);
        if (condition?.(values, direction) === false) controller.exit(direction);
        else activate({ controller, ...activation });
      },
    },
    [...contract.emittedStates, STEP_LOADING, BACK_ENABLED],
    initialValues,
  );
}

/** Shows the screen of a step and is its controller. */
class StepComponentHost implements StepController {
  readonly enterDirection: Direction;
  readonly history?: object;
  readonly stateContainer: StateContainer;
  private readonly context: ActorContext;
  private component?: ComponentRef<unknown>;
  private hasLeft = false;
  private handlesBack = false;
  private handlesClose = false;

  constructor(
    { id, componentClass, backEnabled = true }: ScreenOptions,
    { controller, direction, viewContainer }: StepActivation,
  ) {
    this.context = controller;
    this.enterDirection = direction;
    this.stateContainer = controller.stateContainer;
    if (this.stateContainer.hasImmediateValue(STEP_HISTORY)) this.history = controller.getState(STEP_HISTORY);

    announce(controller, id, direction);
    controller.produceState(STEP_LOADING, false);
    controller.produceState(BACK_ENABLED, backEnabled);
    controller.on('backAttempted', () => {
      if (!this.handlesBack && controller.getState(BACK_ENABLED)) this.exit('BACK');
    });
    controller.on('closeAttempted', () => {
      if (!this.handlesClose) this.exit('CLOSE');
    });
    controller.subscription.add(() => this.destroyComponent());

    const { injector: parent } = viewContainer;
    const providers = [{ provide: STEP_CONTROLLER, useValue: this }];
    this.component = viewContainer.createComponent(componentClass, {
      injector: Injector.create({ parent, providers }),
    });
    // The screen may have ended the step in its constructor.
    if (this.hasLeft) this.destroyComponent();
  }

  subscribe: StepController['subscribe'] = (stream, observer) => this.context.subscribe(stream, observer);
  getState: StepController['getState'] = (key) => this.context.getState(key);
  produceState: StepController['produceState'] = (key, value) => this.context.produceState(key, value);

  exit(exit: StepExit, history?: object): void {
    // Ignores a second press.
    if (this.hasLeft) return;
    if (history) this.produceState(EXIT_HISTORY, history);
    this.leave(exit);
  }

  error(error: Error): void {
    if (this.hasLeft) return;
    this.produceState(FLOW_ERROR, error);
    this.leave('ERROR');
  }

  onBackClicked(handler: () => void): void {
    this.handlesBack = true;
    this.context.on('backAttempted', handler);
  }

  onCloseClicked(handler: () => void): void {
    this.handlesClose = true;
    this.context.on('closeAttempted', handler);
  }

  onDestroy(handler: () => void): void {
    this.context.on('destroy', handler);
  }

  private leave(exit: StepExit): void {
    this.hasLeft = true;
    this.destroyComponent();
    this.context.exit(exit);
  }

  private destroyComponent(): void {
    this.component?.destroy();
    this.component = undefined;
  }
}

const contractOf = ({ id, requiredStates = [], emittedStates = [], exits = [] }: ContractOptions) => ({
  id,
  requiredStates,
  emittedStates,
  exits,
});

/** Emits the start of a step and, later, its end. */
function announce(context: ActorContext, id: string, direction: Direction): void {
  context.emit({ type: 'stepActivation', path: [id], direction });
  context.onEmitted('exit', ({ exit }) => context.emit({ type: 'stepDeactivation', path: [id], direction: exit }));
}
