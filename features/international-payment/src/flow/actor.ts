/*
 * Runs one part of a flow as an actor with its own `StateContainer`. `createActor` builds it and
 * returns only its reference, while the implementation gets a wider context once `start` runs.
 * Events from outside pass through `dispatch` into `received`; the actor's own events pass through
 * `emit`, first to its own handlers and then to outside observers. An exit, a crash or a `destroy`
 * event ends the actor through `complete`. The event streams replay nothing, so subscribe before
 * calling `start`: an implementation may exit while it is still being activated.
 */
import { ErrorHandler, type Injector } from '@angular/core';
import { filter, map, Subject, Subscription } from 'rxjs';
import type {
  ActorContext,
  ActorImplementation,
  ActorReference,
  ChildOptions,
  EmittedEvent,
  EmittedOf,
  ReceivedEvent,
} from './contract';
import { type InitialValue, StateContainer } from './state-container';
import type { StateKey } from './state-map';

let count = 0;

/** A part of a flow with its own states. It receives events from its parent, emits events, and ends with an exit. */
class Actor {
  readonly id = ++count;
  readonly stateContainer: StateContainer;
  readonly reference: ActorReference;
  private readonly emitted = new Subject<EmittedEvent>();
  /**
   * Emits each event before `emitted` does, so that a step can report its own end before its parent handles the exit.
   */
  private readonly ownEmitted = new Subject<EmittedEvent>();
  private readonly received = new Subject<ReceivedEvent>();
  private readonly subscription = new Subscription();
  private started = false;
  private completed = false;

  constructor(
    readonly name: string,
    readonly parentContainer: StateContainer,
    readonly injector: Injector,
    readonly implementation: ActorImplementation,
    readonly propagatedStates: readonly StateKey[],
    initialValues: readonly InitialValue[],
  ) {
    const { contract } = implementation;
    // Built here and not in `start`, so providers whose dependencies are ready run before the
    // actor has started. The caller's initial values come after those of the implementation and
    // win if both set the same key.
    this.stateContainer = new StateContainer({
      name,
      parent: parentContainer,
      stateProviders: implementation.providers?.(injector),
      staticInheritedStates: contract.staticInputStates,
      inheritedStates: contract.dynamicInputStates,
      propagatedStates,
      initialValues: [...(implementation.initialValues ?? []), ...initialValues],
    });
    this.reference = {
      contract,
      stateContainer: () => this.stateContainer,
      observe: () => this.emitted.asObservable(),
      observeOutcome: () =>
        this.emitted.pipe(
          filter(isOf('exit')),
          map(({ exit }) => exit),
        ),
      dispatch: (event) => this.dispatch(event),
      start: () => this.start(),
    };
  }

  private start(): void {
    if (this.started) throw new Error('Actor already started');
    this.started = true;
    const context = this.createContext();
    try {
      this.implementation.activate(context);
    } catch (error) {
      // The `null` makes the handler optional: without one in the injector, the error is still
      // reported through the crash event.
      this.injector.get(ErrorHandler, null)?.handleError(error);
      context.crash(error);
    }
  }

  private dispatch(event: ReceivedEvent): void {
    if (!this.started) throw new Error('Cannot (yet) dispatch to actor not started');
    this.received.next(event);
    // Handlers of `destroy` have run by now, while the states were still readable. One of them may
    // have called `exit`, and then the actor is already complete.
    if (event.type === 'destroy' && !this.completed) this.complete();
  }

  /** Destroys the states in a microtask, so that listeners to the exit can still read them. */
  private complete(): void {
    if (this.completed) return console.error('attempted to complete actor twice');
    this.completed = true;
    this.emitted.complete();
    this.received.complete();
    queueMicrotask(() => {
      // Must come before the container is destroyed. Destroying it sends an error to everyone who
      // still observes a state, and handlers given as plain functions would not catch it.
      this.subscription.unsubscribe();
      if (!this.stateContainer.isDestroyed) this.stateContainer.destroy();
    });
  }

  private emit(event: EmittedEvent): void {
    this.ownEmitted.next(event);
    this.emitted.next(event);
  }

  private createContext(): ActorContext {
    const { injector, ownEmitted, received, stateContainer, subscription } = this;
    const context: ActorContext = {
      injector,
      subscription,
      stateContainer,
      // Everything subscribed here ends with the actor. A stream added after that is unsubscribed
      // at once, because the subscription is already closed.
      subscribe: (stream, observer) =>
        subscription.add(stream.subscribe(typeof observer === 'function' ? { next: observer } : observer)),
      getState: (key) => stateContainer.getImmediateValue(key),
      removeState: (key) => stateContainer.removeValue(key),
      produceState: (key, value) => stateContainer.setValue(key, value),
      crash: (error) => {
        this.emit({ type: 'crashed', error });
        this.complete();
      },
      exit: (exit) => {
        // The first exit wins. A later one is logged and dropped, so observers get at most one
        // outcome.
        if (this.completed) return console.error('attempted exit from completed actor');
        this.emit({ type: 'exit', exit });
        this.complete();
      },
      createChild: (options) => this.createChild(options, context),
      listen: (type) => received.pipe(filter((event) => event.type === type)),
      on: (type, handler) => context.subscribe(context.listen(type), handler),
      onEmitted: (type, handler) => context.subscribe(ownEmitted.pipe(filter(isOf(type))), handler),
      emit: (event) => this.emit(event),
    };
    return context;
  }

  /**
   * Only creates the child. The caller starts it after subscribing to it, so that an exit during
   * activation isn't missed.
   */
  private createChild(options: ChildOptions, context: ActorContext): ActorReference {
    const { name, implementation, injector = this.injector, propagateCrash = true, propagatedStates = [] } = options;
    const child = createActor(name, this.stateContainer, injector, implementation, propagatedStates);
    // A crash climbs one level at a time: the child emits it, this actor crashes with the same
    // error, and its own parent may do the same. With `propagateCrash: false` the caller has to
    // watch for the crash itself.
    if (propagateCrash)
      context.subscribe(child.observe().pipe(filter(isOf('crashed'))), ({ error }) => context.crash(error));
    return child;
  }
}

const isOf =
  <Type extends EmittedEvent['type']>(type: Type) =>
  (event: EmittedEvent): event is EmittedOf<Type> & EmittedEvent =>
    event.type === type;

export function createActor<Exit extends string = string>(
  name: string,
  parentContainer: StateContainer,
  injector: Injector,
  implementation: ActorImplementation,
  propagatedStates: readonly StateKey[] = [],
  initialValues: readonly InitialValue[] = [],
): ActorReference<Exit> {
  const actor = new Actor(name, parentContainer, injector, implementation, propagatedStates, initialValues);
  // `Exit` exists only for the compiler. Nothing checks at runtime that the implementation ends
  // with one of these texts.
  return actor.reference as ActorReference<Exit>;
}
