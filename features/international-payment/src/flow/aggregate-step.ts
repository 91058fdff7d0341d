import { first, Subscription } from 'rxjs';
import {
  type ActorContext,
  type ActorReference,
  type AggregateStep,
  BACK_ENABLED,
  type Direction,
  EXIT_HISTORY,
  FLOW_ERROR,
  STEP_LOADING,
  type StepActivation,
  type StepContract,
  type StepDefinition,
  type StepExit,
} from './contract';
import { createStepActor } from './steps';

/** Defines a step that consists of other steps. It starts at `activeStep`, or at the first one. */
export function defineAggregateStep(step: AggregateStep, activeStep?: StepContract): StepDefinition {
  return {
    ...step,
    hasScreen: true,
    activate: (activation) => void new AggregateStepRun(step, activation, activeStep),
  };
}

class AggregateStepRun {
  private readonly context: ActorContext;
  /** The history that each step saved when it ended last. It is passed to the step when the customer returns. */
  private readonly histories = new Map<StepDefinition, object | undefined>();
  private active?: ActorReference<StepExit>;
  /** The next step, while its required states are not ready yet. */
  private waiting?: { step: StepDefinition; subscription: Subscription };

  constructor(
    private readonly aggregate: AggregateStep,
    private readonly activation: StepActivation,
    activeStep?: StepContract,
  ) {
    this.context = activation.controller;
    this.context.on('backAttempted', () => this.attempt('backAttempted', 'BACK'));
    this.context.on('closeAttempted', () => this.attempt('closeAttempted', 'CLOSE'));
    this.context.subscription.add(() => this.active?.dispatch({ type: 'destroy' }));
    const { steps } = aggregate;
    this.enter(steps.find(({ contract }) => contract === activeStep) ?? steps[0]!, 'FORWARD');
  }

  private attempt(type: 'backAttempted' | 'closeAttempted', exit: StepExit): void {
    const { waiting } = this;
    if (!waiting) return this.active?.dispatch({ type });
    if (!waiting.step.hasScreen) return;
    waiting.subscription.unsubscribe();
    this.leave(waiting.step, exit);
  }

  /** Starts the step as soon as its required states are ready. */
  private enter(step: StepDefinition, direction: Direction): void {
    const subscription = new Subscription();
    this.waiting = { step, subscription };
    this.context.subscription.add(subscription);
    this.context.produceState(STEP_LOADING, true);
    this.context.produceState(BACK_ENABLED, step.hasScreen);
    subscription.add(
      this.context.stateContainer
        .observeMultiple(step.contract.requiredStates)
        .pipe(first(({ status }) => status !== 'WAITING'))
        .subscribe((record) => {
          if (record.status === 'READY') this.start(step, direction);
          else if (record.status === 'ERROR') this.fail(step, record.error);
          else this.fail(step, new Error(`${step.contract.id} requires what nobody provides`));
        }),
    );
  }

  private start(step: StepDefinition, direction: Direction): void {
    const { controller, viewContainer } = this.activation;
    const child = createStepActor({
      parentContainer: controller.stateContainer,
      injector: controller.injector,
      stepImplementation: step,
      viewContainer,
      direction,
      history: this.histories.get(step),
    });
    this.waiting = undefined;
    this.active = child;
    // A skipped step keeps the history of its last visit.
    let wasActive = false;
    this.context.subscribe(child.observe(), (event) => {
      if (event.type === 'crashed') return this.fail(step, event.error);
      if (event.type !== 'exit') {
        wasActive = true;
        return this.context.emit({ ...event, path: [this.aggregate.contract.id, ...event.path] });
      }
      const states = child.stateContainer();
      if (wasActive) this.histories.set(step, states.getValueIfReady(EXIT_HISTORY));
      const error = states.getValueIfReady(FLOW_ERROR);
      if (error) this.context.produceState(FLOW_ERROR, error);
      this.leave(step, event.exit);
    });
    child.start();
  }

  private fail(step: StepDefinition, error: unknown): void {
    this.context.produceState(FLOW_ERROR, error instanceof Error ? error : new Error(String(error)));
    this.leave(step, 'ERROR');
  }

  private leave(step: StepDefinition, exit: StepExit): void {
    const { links = [], steps } = this.aggregate;
    const link = links.find((candidate) => candidate.from === step && candidate.exit === exit);
    if (link) return this.enter(link.to, 'FORWARD');
    // A step that is reached only by a link is not in `steps`, so it has no next or previous step.
    const index = steps.indexOf(step);
    const direction = exit === 'FORWARD' || exit === 'BACK' ? (exit as Direction) : undefined;
    const next = index >= 0 && direction && steps[index + (direction === 'FORWARD' ? 1 : -1)];
    if (next) this.enter(next, direction);
    else this.context.exit(exit);
  }
}
