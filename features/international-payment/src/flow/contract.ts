import { InjectionToken, type Injector, type Type, type ViewContainerRef } from '@angular/core';
import type { Observable, Observer, Subscription } from 'rxjs';
import type { InitialValue, StateContainer, StateProvider } from './state-container';
import type { StateKey } from './state-map';

export { defineProvider, StateContainer, type StateProvider } from './state-container';
export type { StateKey } from './state-map';

export type Direction = 'FORWARD' | 'BACK';
/**
 * How a step ended. Any other text is an exit of the step's own, and a link of the aggregate step defines where it
 * leads.
 */
export type StepExit = Direction | 'CLOSE' | 'ERROR' | (string & {});
export type StepperOutcome = 'COMPLETED' | 'CANCELLED' | 'ERROR';

/**
 * `EXIT_HISTORY` is what a step saves when it ends. The step gets it back as `STEP_HISTORY` when the customer returns.
 */
export const STEP_HISTORY: StateKey<object> = { description: 'STEP_HISTORY' };
export const EXIT_HISTORY: StateKey<object> = { description: 'EXIT_HISTORY' };
/** The reason why a step ended with "ERROR". */
export const FLOW_ERROR: StateKey<Error> = { description: 'FLOW_ERROR' };
/** Whether the customer can go back now. */
export const BACK_ENABLED: StateKey<boolean> = { description: 'BACK_ENABLED' };
/** Whether the flow shows that it is loading. */
export const STEP_LOADING: StateKey<boolean> = { description: 'STEP_LOADING' };

export interface ReceivedEvent {
  type: 'backAttempted' | 'closeAttempted' | 'destroy';
}

interface StepEvent {
  type: 'stepActivation' | 'stepDeactivation';
  /** The ids of the nested steps. The last one is the step that began or ended. */
  path: readonly string[];
  /** At the start of a step, the direction from which the customer comes. At its end, its exit. */
  direction: StepExit;
}
export type EmittedEvent<Exit extends string = string> =
  { type: 'exit'; exit: Exit } | { type: 'crashed'; error: unknown } | StepEvent;
type EmittedType = EmittedEvent['type'];
export type EmittedOf<Type extends EmittedType> = Type extends StepEvent['type']
  ? StepEvent
  : Extract<EmittedEvent, { type: Type }>;

interface ActorContract {
  /** Static states are copied from the parent once. Dynamic states follow every change in the parent. */
  staticInputStates?: readonly StateKey[];
  dynamicInputStates?: readonly StateKey[];
}

export interface ActorImplementation {
  contract: ActorContract;
  providers?(injector: Injector): readonly StateProvider[];
  initialValues?: readonly InitialValue[];
  activate(context: ActorContext): void;
}

/** What other parts of the app can do with an actor. */
export interface ActorReference<Exit extends string = string> {
  readonly contract: ActorContract;
  stateContainer(): StateContainer;
  observe(): Observable<EmittedEvent<Exit>>;
  observeOutcome(): Observable<Exit>;
  dispatch(event: ReceivedEvent): void;
  start(): void;
}

export interface ChildOptions {
  name: string;
  implementation: ActorImplementation;
  injector?: Injector;
  /** Whether the parent fails if the child crashes. True by default. */
  propagateCrash?: boolean;
  propagatedStates?: readonly StateKey[];
}

/** The tools that an actor gets for its work. */
export interface ActorContext {
  readonly injector: Injector;
  /** Unsubscribed when the actor ends. */
  readonly subscription: Subscription;
  readonly stateContainer: StateContainer;
  subscribe<T>(stream: Observable<T>, observer: Partial<Observer<T>> | ((value: T) => void)): void;
  /** Returns the current value. Throws if there is none. */
  getState<T>(key: StateKey<T>): T;
  removeState(key: StateKey): void;
  produceState<T>(key: StateKey<T>, value: NoInfer<T>): void;
  crash(error: unknown): void;
  createChild(options: ChildOptions): ActorReference;
  exit(exit: StepExit): void;
  listen(type: ReceivedEvent['type']): Observable<ReceivedEvent>;
  on(type: ReceivedEvent['type'], handler: () => void): void;
  onEmitted<Type extends EmittedType>(type: Type, handler: (event: EmittedOf<Type>) => void): void;
  emit(event: EmittedEvent): void;
}

export interface StepContract {
  /** Unique within the aggregate step. Also reported to telemetry. */
  readonly id: string;
  /** The step starts when all of these states are ready, and keeps their values as they were at that moment. */
  readonly requiredStates: readonly StateKey[];
  /** The states that the step produces. They are copied to the aggregate step, so that later steps can use them. */
  readonly emittedStates: readonly StateKey[];
  readonly exits: readonly StepExit[];
}

export interface StepActivation {
  controller: ActorContext;
  direction: Direction;
  viewContainer: ViewContainerRef;
  history?: object;
}

export interface StepDefinition {
  readonly contract: StepContract;
  /**
   * False for a step that only does work in the background. The customer can't go back or close the flow during such a
   * step, or while the flow is still waiting to start it.
   */
  readonly hasScreen: boolean;
  /** If it returns false, the step is skipped. */
  readonly condition?: (values: readonly unknown[], direction: Direction) => boolean;
  readonly stateProviders?: (injector: Injector) => readonly StateProvider[];
  readonly initialValues?: readonly InitialValue[];
  readonly activate: (activation: StepActivation) => void;
}

/** The interface between a step's screen and the flow. Screens inject it as `STEP_CONTROLLER`. */
export interface StepController<History extends object = object> {
  /** What the step saved when the customer was here last. */
  readonly history?: History;
  readonly stateContainer: StateContainer;
  /** Subscribes until the step ends. */
  subscribe<T>(stream: Observable<T>, observer: Partial<Observer<T>> | ((value: T) => void)): void;
  getState<T>(key: StateKey<T>): T;
  produceState<T>(key: StateKey<T>, value: NoInfer<T>): void;
  /** Ends the step. `history` is passed to the step again when the customer returns. */
  exit(exit: StepExit, history?: History): void;
  /** Ends the step with "ERROR". */
  error(error: Error): void;
  /**
   * Replaces what the flow does by default when the customer presses "back". `onCloseClicked` does the same for
   * closing.
   */
  onBackClicked(handler: () => void): void;
  onCloseClicked(handler: () => void): void;
  onDestroy(handler: () => void): void;
}
export const STEP_CONTROLLER = new InjectionToken<StepController>('StepController');

export interface StepLink {
  exit: StepExit;
  from: StepDefinition;
  /**
   * May be a step that is not in `steps`. If no link matches the exit of such a step, the aggregate step ends with the
   * same exit.
   */
  to: StepDefinition;
}

/** Steps in their order, and links for exits that lead elsewhere. */
export interface AggregateStep {
  readonly contract: StepContract;
  readonly condition?: StepDefinition['condition'];
  readonly stateProviders?: StepDefinition['stateProviders'];
  readonly initialValues?: readonly InitialValue[];
  readonly steps: readonly StepDefinition[];
  readonly links?: readonly StepLink[];
}

export interface FlowDefinition {
  readonly aggregateStep: AggregateStep;
  /** Shown if the flow fails, until the customer closes it. */
  readonly errorView?: Type<unknown>;
}

/** Where to resume a flow that the customer has left. */
export interface ResumeLocation {
  definition: FlowDefinition;
  activeStep?: StepContract;
  stateContainer: StateContainer;
}
