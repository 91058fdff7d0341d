import { InjectionToken, type Injector, type Type, type ViewContainerRef } from '@angular/core';
import type { Observable, Observer, Subscription } from 'rxjs';
import type { InitialValue, StateContainer, StateProvider } from './state-container';
import type { StateKey } from './state-map';

export { defineProvider, StateContainer, type StateProvider } from './state-container';
export type { StateKey } from './state-map';

export type Direction = 'FORWARD' | 'BACK';
/** How a step ended; a text of its own leads where a link of the aggregate step says. */
export type StepExit = Direction | 'CLOSE' | 'ERROR' | (string & {});
export type StepperOutcome = 'COMPLETED' | 'CANCELLED' | 'ERROR';

/** What the step left when the customer was there last. */
export const STEP_HISTORY: StateKey<object> = { description: 'STEP_HISTORY' };
export const EXIT_HISTORY: StateKey<object> = { description: 'EXIT_HISTORY' };
/** Why a step ended with "ERROR". */
export const FLOW_ERROR: StateKey<Error> = { description: 'FLOW_ERROR' };
/** Whether the customer can go back now. */
export const BACK_ENABLED: StateKey<boolean> = { description: 'BACK_ENABLED' };
/** Whether he waits for something. */
export const STEP_LOADING: StateKey<boolean> = { description: 'STEP_LOADING' };

export interface ReceivedEvent {
  type: 'backAttempted' | 'closeAttempted' | 'destroy';
}

interface StepEvent {
  type: 'stepActivation' | 'stepDeactivation';
  /** Ids of steps, the one concerned last. */
  path: readonly string[];
  /** The exit by which a step ends. */
  direction: StepExit;
}
export type EmittedEvent<Exit extends string = string> =
  { type: 'exit'; exit: Exit } | { type: 'crashed'; error: unknown } | StepEvent;
type EmittedType = EmittedEvent['type'];
export type EmittedOf<Type extends EmittedType> = Type extends StepEvent['type']
  ? StepEvent
  : Extract<EmittedEvent, { type: Type }>;

interface ActorContract {
  /** Taken from the parent once, and kept in step with it. */
  staticInputStates?: readonly StateKey[];
  dynamicInputStates?: readonly StateKey[];
}

export interface ActorImplementation {
  contract: ActorContract;
  providers?(injector: Injector): readonly StateProvider[];
  initialValues?: readonly InitialValue[];
  activate(context: ActorContext): void;
}

/** What others hold of an actor. */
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
  /** Whether the parent crashes with it; it does unless told otherwise. */
  propagateCrash?: boolean;
  propagatedStates?: readonly StateKey[];
}

/** What an actor works with. */
export interface ActorContext {
  readonly injector: Injector;
  /** Ends with the actor. */
  readonly subscription: Subscription;
  readonly stateContainer: StateContainer;
  subscribe<T>(stream: Observable<T>, observer: Partial<Observer<T>> | ((value: T) => void)): void;
  /** The value now; throws when there is none. */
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
  /** Unique within its aggregate step; telemetry reports it. */
  readonly id: string;
  /** The step starts once all of them are there, and keeps the values of that moment. */
  readonly requiredStates: readonly StateKey[];
  /** Handed up to the aggregate step, and so to later steps. */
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
  /** A step without one can't be left by the customer, nor while the flow still waits for what it requires. */
  readonly hasScreen: boolean;
  /** A step whose condition fails is passed over in the direction of travel. */
  readonly condition?: (values: readonly unknown[], direction: Direction) => boolean;
  readonly stateProviders?: (injector: Injector) => readonly StateProvider[];
  readonly initialValues?: readonly InitialValue[];
  readonly activate: (activation: StepActivation) => void;
}

/** What the screen of a step works with; found under `STEP_CONTROLLER`. */
export interface StepController<History extends object = object> {
  /** What the step left when the customer was there last. */
  readonly history?: History;
  readonly stateContainer: StateContainer;
  /** Ends with the step. */
  subscribe<T>(stream: Observable<T>, observer: Partial<Observer<T>> | ((value: T) => void)): void;
  getState<T>(key: StateKey<T>): T;
  produceState<T>(key: StateKey<T>, value: NoInfer<T>): void;
  /** Ends the step; it gets the history back when the customer returns to it. */
  exit(exit: StepExit, history?: History): void;
  /** Ends the step with "ERROR". */
  error(error: Error): void;
  /** Takes the decision over: the framework then does nothing of its own. */
  onBackClicked(handler: () => void): void;
  onCloseClicked(handler: () => void): void;
  onDestroy(handler: () => void): void;
}
export const STEP_CONTROLLER = new InjectionToken<StepController>('StepController');

export interface StepLink {
  exit: StepExit;
  from: StepDefinition;
  /** Need not be one of the listed steps; one that isn't ends the aggregate step with its own exit. */
  to: StepDefinition;
}

/** Steps in their order, and where exits lead that the order does not tell. */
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
  /** Shown when the flow has failed, until the customer closes it. */
  readonly errorView?: Type<unknown>;
}

/** Where a flow that was left goes on. */
export interface ResumeLocation {
  definition: FlowDefinition;
  activeStep?: StepContract;
  stateContainer: StateContainer;
}
