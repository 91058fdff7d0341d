/*
 * Tests whole flows through the real modal service and view, with fake overlays in place of real
 * ones. `open` builds a flow from a few small steps, renders the view and returns helpers that
 * press buttons and read the page or the recorded events. The steps share two module variables,
 * `work` and `answers`, through which a test decides when a working step ends or a provider
 * delivers.
 */
import { Component, inject, type Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideSdkTesting } from '@tx-q7700/corvelle-sdk/testing';
import { ModalRef } from '@tx-q7700/kit';
import { FakeOverlays, provideKitTesting } from '@tx-q7700/kit/testing';
import { of, Subject } from 'rxjs';
import { afterEach, expect, test, vi } from 'vitest';
import {
  type ActorContext,
  defineProvider,
  type EmittedEvent,
  type FlowDefinition,
  STEP_CONTROLLER,
  type StateKey,
  type StepDefinition,
  type StepLink,
} from './contract';
import { defineAggregateStep } from './aggregate-step';
import { StateContainer } from './state-container';
import { createStepper } from './stepper';
import { StepperModalService } from './stepper-modal.service';
import { defineConditionalStep, defineStep } from './steps';

const ID: StateKey<string> = { description: 'ID' };
const NAME: StateKey<string> = { description: 'NAME' };
const LENGTH: StateKey<number> = { description: 'LENGTH' };

/** Shows the id of its step, and ", again" if the customer has been here before. The button ends the step. */
@Component({ template: '<p>{{ text }}</p><button (click)="goOn()">Next</button>' })
class Screen {
  protected readonly controller = inject(STEP_CONTROLLER);
  /**
   * Read once, during construction, so `ID` must be ready by then. `history` is set only if the
   * step was entered with a stored history.
   */
  protected readonly text = this.controller.getState(ID) + (this.controller.history ? ', again' : '');

  protected goOn(): void {
    // The history must be an object that is kept for the next visit; its presence is what adds ",
    // again".
    this.controller.exit('FORWARD', { text: this.text });
  }
}
@Component({ selector: 'test-keeping', template: '<p>keeping</p><button (click)="goOn()">Next</button>' })
class KeepingScreen extends Screen {
  constructor() {
    super();
    // Registering a handler is enough to turn off the default exit, so an empty one keeps the
    // customer on this screen.
    this.controller.onBackClicked(() => undefined);
  }
}
const screen = (id: string, options: Partial<Parameters<typeof defineStep<readonly StateKey[]>>[0]> = {}) =>
  defineStep({
    id,
    componentClass: Screen,
    // `of` emits synchronously, so the id is there when the screen is constructed. Options are
    // spread after these defaults and can replace them.
    stateProviders: () => [defineProvider(ID, [], () => of(id))],
    ...options,
  });
@Component({ template: 'It failed' })
class ErrorView {}

const first = screen('first');
const last = screen('last');
let work: ActorContext | undefined;
/**
 * Never exits by itself. The test ends it by calling `exit` on the context saved in `work`.
 */
const working = defineConditionalStep({ id: 'work', initiate: (context) => (work = context) });

afterEach(() => vi.restoreAllMocks());

/** Opens a flow in its modal. */
async function open(steps: readonly StepDefinition[], options: { links?: StepLink[]; errorView?: Type<unknown> } = {}) {
  const { links, errorView } = options;
  // `ModalRef` comes from a factory because the modal exists only after `showModal` has run. The
  // factory is called later, when the view injects it.
  TestBed.configureTestingModule({
    providers: [
      provideSdkTesting(),
      provideKitTesting(),
      { provide: ModalRef, useFactory: () => TestBed.inject(FakeOverlays).modals[0]!.ref },
    ],
  });
  const definition: FlowDefinition = {
    errorView,
    aggregateStep: {
      contract: { id: 'root', requiredStates: [], emittedStates: [], exits: [] },
      // Runs only for steps that need `LENGTH`, and depends on `NAME`. It reads `answers` when it
      // is called, so a test can replace the subject beforehand.
      stateProviders: () => [defineProvider(LENGTH, [NAME], () => answers)],
      steps,
      links,
    },
  };
  const parent = new StateContainer({ name: 'modal' });
  const events: EmittedEvent[] = [];
  // The stepper is emitted before the view starts it, so `events` also holds the very first
  // activation.
  TestBed.inject(StepperModalService)
    .showModal({ stepperFactory: createStepper(parent, definition), title: 'Flow' })
    .subscribe((stepper) => stepper.observe().subscribe((event) => events.push(event)));
  const { ref: modal, config } = TestBed.inject(FakeOverlays).modals[0]!;
  const fixture = TestBed.createComponent(config.component);
  // The inputs are required and `ngOnInit` reads them, so they must be set before the first change
  // detection.
  for (const [name, value] of Object.entries(config.componentProps as object))
    fixture.componentRef.setInput(name, value);
  await fixture.whenStable();
  const element = fixture.nativeElement as HTMLElement;
  const press = async (button: HTMLElement) => {
    button.click();
    await fixture.whenStable();
  };
  return {
    events,
    // The error view has no paragraph, so the text of the whole page is used for it.
    text: () => element.querySelector('p')?.textContent ?? element.textContent.trim(),
    hasBack: () => element.querySelector<HTMLElement>('.kit-back')!.parentElement!.style.visibility !== 'hidden',
    next: () => press([...element.querySelectorAll('button')].find(({ textContent }) => textContent === 'Next')!),
    back: () => press(element.querySelector<HTMLElement>('.kit-back')!),
    dismiss: async () => {
      await modal.dismiss();
      await fixture.whenStable();
    },
    isClosed: () => modal.isClosed,
    settle: () => fixture.whenStable(),
    // Undefined as long as the flow has not ended.
    outcome: () => events.flatMap((event) => (event.type === 'exit' ? [event.exit] : []))[0],
  };
}
let answers = new Subject<number>();

test('the customer goes forward and back through the steps, and his input is kept', async () => {
  const skipped = screen('skipped', { condition: () => false });
  const flow = await open([first, skipped, working, last]);
  // The condition of `skipped` returns false, so it exits in the direction of travel, and
  // `working` starts.
  await flow.next();
  // The customer can't close the flow while a step is working.
  await flow.dismiss();
  expect([flow.hasBack(), flow.isClosed()]).toEqual([false, false]);
  work!.exit('FORWARD');
  await flow.settle();
  expect([flow.text(), flow.hasBack()]).toEqual(['last', true]);
  // Cleared so that the check below can tell whether `initiate` ran again on the way back.
  work = undefined;
  await flow.back();
  // Going back from `last` passes over both middle steps: `working` has the default condition,
  // which is false for "BACK", and `skipped` is always false.
  expect([flow.text(), work]).toEqual(['first, again', undefined]);
  // There is no step before `first`, so "BACK" leaves the root and the outcome is "CANCELLED".
  await flow.back();
  expect(flow.outcome()).toBe('CANCELLED');

  const told = flow.events.flatMap((event) =>
    event.type === 'stepActivation' || event.type === 'stepDeactivation'
      ? [`${event.type === 'stepActivation' ? '+' : '-'}${event.path.at(-1)} ${event.direction}`]
      : [],
  );
  // `skipped` is missing because a step is announced only after its condition has passed. A
  // deactivation carries the exit as its direction, hence "-last BACK".
  expect(told).toEqual([
    '+first FORWARD',
    '-first FORWARD',
    '+work FORWARD',
    '-work FORWARD',
    '+last FORWARD',
    '-last BACK',
    '+first BACK',
    '-first BACK',
  ]);
});

test('the flow is completed after the last step, and cancelled if the customer closes it', async () => {
  const flow = await open([first]);
  await flow.next();
  expect([flow.outcome(), flow.isClosed()]).toEqual(['COMPLETED', true]);
  // `open` configures the testing module and takes the first modal, so a second flow in one test
  // needs a fresh module.
  TestBed.resetTestingModule();

  const other = await open([first]);
  // The screen has no close handler of its own, so it exits with "CLOSE", which the stepper
  // reports as "CANCELLED".
  await other.dismiss();
  expect([other.outcome(), other.isClosed()]).toEqual(['CANCELLED', true]);
});

test('a screen can handle the back button itself or hide it', async () => {
  const keeping = screen('keeping', { componentClass: KeepingScreen });
  const endless = screen('endless', { backEnabled: false });
  const flow = await open([first, keeping, endless]);
  await flow.next();
  await flow.back();
  expect(flow.text()).toBe('keeping');
  await flow.next();
  expect(flow.hasBack()).toBe(false);
  // A click from code reaches the button even when it is hidden. The step stays because its host
  // also checks `BACK_ENABLED`.
  await flow.back();
  expect(flow.text()).toBe('endless');
});

test('a step waits for its required states, and the customer can go back meanwhile', async () => {
  answers = new Subject();
  const asking = defineConditionalStep({
    id: 'asking',
    emittedStates: [NAME],
    initiate: (context) => {
      // Makes the `LENGTH` provider able to run. `NAME` has to be in `emittedStates` to reach the
      // flow.
      context.produceState(NAME, 'Ida');
      context.exit('FORWARD');
    },
  });
  const counted = screen('counted', { requiredStates: [LENGTH] });
  const flow = await open([first, asking, counted]);
  await flow.next();
  expect([flow.text(), flow.hasBack()]).not.toContain('counted');
  // `counted` is still waiting for `LENGTH`. `asking` is skipped on the way back, so the customer
  // lands on `first`.
  await flow.back();
  expect(flow.text()).toBe('first, again');
  await flow.next();
  // A `Subject` doesn't replay, so the number is sent only after `asking` has produced `NAME`
  // again and the provider is listening.
  answers.next(3);
  await flow.settle();
  expect(flow.text()).toBe('counted');
});

test('a failed step leads to the linked step; without a link, the error view is shown', async () => {
  // Keeps the expected error out of the test output.
  vi.spyOn(console, 'error').mockReturnValue();
  const crashing = defineConditionalStep({
    id: 'crashing',
    initiate: () => {
      throw new Error('no');
    },
  });
  const linked = await open([crashing, first], { links: [{ exit: 'ERROR', from: crashing, to: last }] });
  expect(linked.text()).toBe('last');
  // The linked step is not part of the sequence here, so the flow ends after it.
  await linked.next();
  expect(linked.outcome()).toBe('COMPLETED');
  TestBed.resetTestingModule();

  // The failing step is nested here, so its error has to pass through the group before it reaches
  // the stepper.
  const group = defineAggregateStep({
    contract: { id: 'group', requiredStates: [], emittedStates: [], exits: [] },
    steps: [crashing],
  });
  const flow = await open([group], { errorView: ErrorView });
  // The outcome is still undefined: the error view keeps the flow open until it is dismissed.
  expect([flow.text(), flow.hasBack(), flow.outcome()]).toEqual([
    expect.stringContaining('It failed'),
    false,
    undefined,
  ]);
  await flow.dismiss();
  expect(flow.outcome()).toBe('ERROR');
});
