/*
 * Tests how `StateContainer` derives states, links a child to its parent, reports failures and
 * behaves once destroyed. The tests share four number keys and the provider `sum`, which
 * calculates C from A and B. Subjects stand for slow answers and `of` for immediate ones, so every
 * expectation can be checked synchronously.
 */
import { NEVER, of, Subject, throwError } from 'rxjs';
import { afterEach, expect, test, vi } from 'vitest';
import { defineProvider, StateContainer, type StateProvider } from './state-container';
import type { StateKey, StateRecord } from './state-map';

const A: StateKey<number> = { description: 'A' };
const B: StateKey<number> = { description: 'B' };
const C: StateKey<number> = { description: 'C' };
const D: StateKey<number> = { description: 'D' };

const container = (...stateProviders: StateProvider[]) => new StateContainer({ name: 'test', stateProviders });
const status = (states: StateContainer, key: StateKey) => states.getInstantObservation(key).status;
const sum = defineProvider(C, [A, B], (a, b) => of(a + b));

// Tests with failing providers silence `console.error`, because the container logs each failure.
// This brings the real one back.
afterEach(() => vi.restoreAllMocks());

test('a provider runs when all its dependencies are set, and again after every change', () => {
  const answers: Subject<number>[] = [];
  const states = container(
    defineProvider(C, [A, B], () => {
      // Each run gets a subject of its own, so the test can answer an old request after a newer
      // one has started.
      answers.push(new Subject());
      return answers.at(-1)!;
    }),
  );
  states.setValue(A, 1);
  // B was never set, and a missing dependency makes C unavailable instead of letting it wait.
  expect(status(states, C)).toBe('UNAVAILABLE');
  states.setValue(B, 1);
  expect(status(states, C)).toBe('PENDING');
  // Setting the same value again starts a new request. The answer to the first request is ignored.
  states.setValue(B, 1);
  answers[0]!.next(10);
  expect(status(states, C)).toBe('PENDING');
  answers[1]!.next(20);
  expect(states.getImmediateValue(C)).toBe(20);

  // `of` answers while the provider is still being subscribed to, so C is ready as soon as
  // `setValue` returns.
  const atOnce = container(sum);
  atOnce.setValue(A, 1);
  atOnce.setValue(B, 2);
  expect(atOnce.getImmediateValue(C)).toBe(3);
});

/**
 * These three have no dependencies, so they run while the container is being constructed.
 */
const failing = (key: StateKey<number>) => defineProvider(key, [], () => throwError(() => new Error('no')));
const pending = (key: StateKey<number>) => defineProvider(key, [], () => NEVER);
const ready = (key: StateKey<number>) => defineProvider(key, [], () => of(1));
// The last two columns differ in the first row on purpose. For a provided state a missing
// dependency outranks a failed one, while `observeMultiple` reports the failure first.
test.each<[string, StateProvider[], StateRecord, StateRecord['status']]>([
  ['failed, unavailable', [failing(A)], { status: 'UNAVAILABLE' }, 'ERROR'],
  ['failed, pending', [failing(A), pending(B)], { status: 'ERROR', error: 'ERROR' }, 'ERROR'],
  ['ready, pending', [ready(A), pending(B)], { status: 'WAITING' }, 'WAITING'],
])("sets the status of a state that can't be provided: %s", (_, providers, provided, several) => {
  vi.spyOn(console, 'error').mockReturnValue();
  const states = container(sum, ...providers);
  expect(states.getInstantObservation(C)).toEqual(provided);
  const records: StateRecord[] = [];
  states.observeMultiple([A, B]).subscribe((record) => records.push(record));
  expect(records.map((record) => record.status)).toEqual([several]);
});

test('states that depend on each other are unavailable', () => {
  const states = container(
    defineProvider(A, [B], (b) => of(b)),
    defineProvider(B, [A], (a) => of(a)),
  );
  // Neither provider can ever run first, so the last loop of `propagate` settles both.
  expect([status(states, A), status(states, B)]).toEqual(['UNAVAILABLE', 'UNAVAILABLE']);
  expect(() => states.setValue(A, 1)).toThrow("Cannot set value for key 'A' because a provider is registered.");
});

test('a child container takes states from its parent and passes others up', () => {
  vi.spyOn(console, 'error').mockReturnValue();
  const answer = new Subject<number>();
  const parent = container(
    defineProvider(A, [D], (d) => (d === 1 ? of(1) : answer)),
    sum,
  );
  parent.setValue(D, 1);
  // D exists in both containers with separate values: 1 in the parent, and 1 * 100 = 100 in the
  // child, calculated from the inherited A.
  const child = new StateContainer({
    name: 'child',
    parent,
    stateProviders: [defineProvider(D, [A], (a) => of(a * 100))],
    inheritedStates: [A],
    propagatedStates: [B, C],
  });
  expect(child.getImmediateValue(D)).toBe(100);
  child.setValue(B, 2);
  // B reaches the parent, where C becomes 1 + 2 = 3. The child itself has no value for C.
  expect([parent.getImmediateValue(B), parent.getImmediateValue(C)]).toEqual([2, 3]);
  // The child has no provider for C, but its parent does, and the value would have to be copied
  // there.
  expect(() => child.setValue(C, 2)).toThrow('because a provider is registered');
  parent.setValue(D, 2);
  // With D = 2 the parent's A waits for `answer`. The child copies that status, and its own D
  // waits in turn.
  expect([status(child, A), status(child, D)]).toEqual(['PENDING', 'WAITING']);
  answer.error(new Error('no'));
  // A carries the original error. A state that depends on it only gets the text "ERROR".
  expect([status(child, A), child.getInstantObservation(D)]).toEqual(['ERROR', { status: 'ERROR', error: 'ERROR' }]);
});

test("`getValue` waits for a value, and fails if it can't be provided", () => {
  vi.spyOn(console, 'error').mockReturnValue();
  const answer = new Subject<number>();
  const states = container(
    defineProvider(A, [], () => answer),
    failing(B),
  );
  const said: unknown[] = [];
  const note = (key: StateKey) =>
    states.getValue(key).subscribe({ next: (value) => said.push(value), error: ({ message }) => said.push(message) });
  // A is still pending here, so nothing is noted until the answer arrives. B and C fail at once.
  note(A);
  answer.next(1);
  note(B);
  note(C);
  expect(said).toEqual([1, 'key B errored', 'key C is not available']);
});

test("a destroyed container can't be used any more", () => {
  const states = container();
  states.setValue(A, 1);
  const errors: string[] = [];
  const note = { error: ({ message }: Error) => errors.push(message) };
  states.observe(A).subscribe(note);
  states.destroy();
  states.observe(B).subscribe(note);
  // The first error reaches an observer from before the destruction, the second one that
  // subscribes afterwards.
  expect(errors).toEqual(Array(2).fill(expect.stringMatching(/: State container destroyed$/)));
  expect(() => states.setValue(A, 1)).toThrow(': Cannot set value on a destroyed StateContainer.');
  expect(() => states.observeValues([A])).toThrow(': Cannot get values from a destroyed StateContainer.');
});
