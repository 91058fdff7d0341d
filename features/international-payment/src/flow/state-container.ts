/*
 * Holds the states of one part of a flow and keeps those calculated by providers up to date. Every
 * change takes the same path: write the state, reset all that depends on it to "UNKNOWN", then let
 * `propagate` run providers or settle statuses until no provided state is "UNKNOWN". A provider's
 * answer is itself such a change, so one value can set off a chain. Containers form a tree:
 * inherited states are copied down and propagated states up, through subscriptions that last until
 * `destroy`.
 */
import {
  combineLatest,
  defer,
  distinctUntilChanged,
  filter,
  first,
  map,
  type Observable,
  of,
  Subject,
  Subscription,
} from 'rxjs';
import { isEqual } from './is-equal';
import { type StateKey, StateMap, type StateRecord } from './state-map';

/** Calculates or loads a state from other states. */
export interface StateProvider {
  readonly provides: StateKey;
  readonly dependencies: readonly StateKey[];
  /** Only the first value is used. */
  readonly factory: (values: readonly unknown[]) => Observable<unknown>;
}

/**
 * Turns a list of keys into the list of their value types, in the same order: keys of a number and
 * a text give `[number, string]`.
 */
type ValuesOf<Keys extends readonly StateKey[]> = { [I in keyof Keys]: Keys[I] extends StateKey<infer T> ? T : never };

/**
 * `const` keeps the dependencies a tuple, so each parameter of `provide` gets the type of its own
 * key. `NoInfer` makes the key alone decide the type of the result.
 */
export function defineProvider<T, const Keys extends readonly StateKey[]>(
  provides: StateKey<T>,
  dependencies: Keys,
  provide: (...values: ValuesOf<Keys>) => Observable<NoInfer<T>>,
): StateProvider {
  // The cast relies on `provideValue`, which passes the values in the order of `dependencies`.
  return { provides, dependencies, factory: (values) => provide(...(values as ValuesOf<Keys>)) };
}

export interface InitialValue {
  readonly key: StateKey;
  readonly value: unknown;
}
export const initialValue = <T>(key: StateKey<T>, value: NoInfer<T>): InitialValue => ({ key, value });

/**
 * Leaves out why a value is missing, for observers who only care whether there is one.
 */
type ObservedValue<T> = { type: 'present'; value: T } | { type: 'absent' };

interface StateContainerOptions {
  name: string;
  parent?: StateContainer;
  stateProviders?: readonly StateProvider[];
  /** Copied from the parent once. */
  staticInheritedStates?: readonly StateKey[];
  /** Updated whenever the parent's state changes. */
  inheritedStates?: readonly StateKey[];
  /** Copied to the parent whenever they change. */
  propagatedStates?: readonly StateKey[];
  initialValues?: readonly InitialValue[];
}

let count = 0;

/** The states of one part of a flow: some are set by the flow, others come from providers. */
export class StateContainer {
  readonly id = `${++count}`;
  readonly name: string;
  readonly parent?: StateContainer;
  /** Emits each provider that fails. */
  readonly errors = new Subject<{ key: StateKey; error: unknown }>();
  isDestroyed = false;

  private readonly states: StateMap;
  /**
   * Holds one provider per key. If two provide the same state, the later one in the list replaces
   * the earlier.
   */
  private readonly providers = new Map<StateKey, StateProvider>();
  /**
   * Empty without a parent, so `assertSettable` and `link` can rely on a parent for each key in
   * it.
   */
  private readonly propagated: ReadonlySet<StateKey>;
  /**
   * The providers that are running. Ending an entry's subscription makes the container ignore the
   * answer.
   */
  private readonly pendingStates = new Map<StateKey, Subscription>();
  private readonly parentLinks = new Subscription();

  constructor(options: StateContainerOptions) {
    const { name, parent, stateProviders = [], initialValues = [] } = options;
    const { staticInheritedStates = [], inheritedStates = [], propagatedStates = [] } = options;
    this.name = name;
    this.parent = parent;
    this.states = new StateMap(this.description);
    this.propagated = new Set(parent && propagatedStates);
    for (const provider of stateProviders) this.providers.set(provider.provides, provider);
    for (const { key, value } of initialValues) this.states.setValue(key, value);
    if (parent) {
      // Throws if the parent has no value yet, so static states must be ready before the child is
      // created. They overwrite initial values of the same key.
      for (const key of staticInheritedStates) this.states.setValue(key, parent.getImmediateValue(key));
      for (const key of inheritedStates) this.states.set(key, parent.getInstantObservation(key));
    }
    // A provided state keeps its given value only if all its dependencies have values too. With A
    // = 1, B = 2 and C = 3 given, a provider of C from A and B doesn't run; without B, the 3 is
    // dropped. This lets a flow resume from `getAllValues` without loading everything again.
    for (const { provides, dependencies } of this.providers.values())
      if (![provides, ...dependencies].every((key) => this.hasImmediateValue(key))) this.invalidate(provides);
    if (parent) this.link(parent, inheritedStates);
    this.propagate();
  }

  /**
   * Doesn't compare with the old value: setting the same value again also restarts the providers
   * that depend on it.
   */
  setValue<T>(key: StateKey<T>, value: NoInfer<T>): void {
    this.assertSettable(key);
    this.states.setValue(key, value);
    this.invalidateDependents(key);
    this.propagate();
  }

  removeValue(key: StateKey): void {
    this.assertSettable(key);
    this.states.clearValue(key, 'UNAVAILABLE');
    this.invalidateDependents(key);
    this.propagate();
  }

  /** Emits the value as soon as it is ready. Fails if it can't be provided. */
  getValue<T>(key: StateKey<T>): Observable<T> {
    // "UNKNOWN", "WAITING" and "PENDING" may still turn into a value, so the stream stays open for
    // them.
    return this.observe(key).pipe(
      first(({ status }) => status === 'READY' || status === 'ERROR' || status === 'UNAVAILABLE'),
      map((record) => {
        if (record.status === 'READY') return record.value;
        throw new Error(`key ${key.description} ${record.status === 'ERROR' ? 'errored' : 'is not available'}`);
      }),
    );
  }

  getImmediateValue<T>(key: StateKey<T>): T {
    const record = this.states.get(key);
    if (record.status !== 'READY') throw new Error(`${this.description}: key ${key.description} is not ready`);
    return record.value;
  }

  getImmediateValues(keys: readonly StateKey[]): unknown[] {
    return keys.map((key) => this.getImmediateValue(key));
  }

  hasImmediateValue(key: StateKey): boolean {
    return this.states.getStatus(key) === 'READY';
  }

  /**
   * Returns `undefined` for a state that isn't ready. Use `hasImmediateValue` where `undefined`
   * could be a value.
   */
  getValueIfReady<T>(key: StateKey<T>): T | undefined {
    return this.states.getValue(key);
  }

  getInstantObservation<T>(key: StateKey<T>): StateRecord<T> {
    return this.states.get(key);
  }

  /** All values that are ready. They are enough to start another flow at the same point. */
  getAllValues(): InitialValue[] {
    // Includes the results of providers, which the constructor of the next container can then
    // keep.
    return this.states
      .entries()
      .flatMap(([key, { value: record }]) => (record.status === 'READY' ? [{ key, value: record.value }] : []));
  }

  observe<T>(key: StateKey<T>): Observable<StateRecord<T>> {
    return this.states.observe(key);
  }

  /**
   * Emits nothing when one status without a value follows another, such as "PENDING" after
   * "WAITING".
   */
  observeValue<T>(key: StateKey<T>): Observable<ObservedValue<T>> {
    return this.observe(key).pipe(
      map((record): ObservedValue<T> =>
        record.status === 'READY' ? { type: 'present', value: record.value } : { type: 'absent' },
      ),
      distinctUntilChanged((a, b) => isEqual(a, b)),
    );
  }

  observeValues(keys: readonly StateKey[]): Observable<ObservedValue<ReadonlyMap<StateKey, unknown>>> {
    if (this.isDestroyed) throw new Error(`${this.description}: Cannot get values from a destroyed StateContainer.`);
    // `combineLatest` completes without a value for an empty list, so observers would never learn
    // that nothing is missing.
    if (!keys.length) return of({ type: 'present', value: new Map() });
    return combineLatest(keys.map((key) => this.observeValue(key))).pipe(
      map((values) => {
        const present = values.flatMap((value, index) =>
          value.type === 'present' ? [[keys[index]!, value.value] as const] : [],
        );
        // Compares the number of entries and not the size of the map, so a key that is listed
        // twice still counts as present.
        return present.length === keys.length ? { type: 'present', value: new Map(present) } : { type: 'absent' };
      }),
    );
  }

  /** Combines the records of several keys into one. Emits nothing while one of them is "UNKNOWN". */
  observeMultiple(keys: readonly StateKey[]): Observable<StateRecord<readonly unknown[]>> {
    // Lets a step without required states start at once; see `observeValues` for the empty list.
    if (!keys.length) return of({ status: 'READY', value: [] });
    return combineLatest(keys.map((key) => this.observe(key))).pipe(
      filter((records) => records.every(({ status }) => status !== 'UNKNOWN')),
      map(combineRecords),
      distinctUntilChanged((a, b) => isEqual(a, b)),
    );
  }

  /** Runs the providers whose dependencies are ready, and sets the status of all other provided states. */
  propagate(): void {
    // Read again for each search, because a provider that answers at once changes statuses while
    // the loop is running.
    const unknown = () => [...this.providers.values()].filter(({ provides }) => this.is(provides, 'UNKNOWN'));
    const isReady = ({ dependencies }: StateProvider) => dependencies.every((key) => this.is(key, 'READY'));
    const isDecidable = ({ dependencies }: StateProvider) => !dependencies.some((key) => this.is(key, 'UNKNOWN'));
    // Each call may start another pass inside this one, so the loops read the current statuses every time.
    for (let next; (next = unknown().find(isReady));) this.provideValue(next.provides);
    // Settles one state at a time, because each result may decide the next: if C waits for A, a
    // state that depends on C can then be set to "WAITING" as well.
    for (let next; (next = unknown().find(isDecidable));) this.decide(next);
    // What is left depends on itself, directly or through others, or on such a state. No order of
    // runs could provide it.
    for (const { provides } of unknown()) this.states.clearValue(provides, 'UNAVAILABLE');
  }

  /** Only the code that created the container may call this, and only once. */
  destroy(): void {
    // The order matters. Runs end first, so that no late answer writes to destroyed states, and
    // the links to the parent end before the states do, because the upward links don't handle the
    // error that observers then get.
    this.isDestroyed = true;
    for (const run of this.pendingStates.values()) run.unsubscribe();
    this.parentLinks.unsubscribe();
    this.states.destroy();
  }

  private get description(): string {
    return `${this.name}#${this.id}`;
  }

  private is(key: StateKey, ...statuses: StateRecord['status'][]): boolean {
    return statuses.includes(this.states.getStatus(key));
  }

  /** A state that is copied to the parent must be settable there, too. */
  private assertSettable(key: StateKey): void {
    if (this.isDestroyed) throw new Error(`${this.description}: Cannot set value on a destroyed StateContainer.`);
    if (this.providers.has(key))
      throw new Error(
        `${this.description}: Cannot set value for key '${key.description}' because a provider is registered.`,
      );
    // Asks each container up the tree for as long as the key is propagated further, and does so
    // before anything is written. A refusal therefore leaves all of them unchanged.
    if (this.propagated.has(key)) this.parent!.assertSettable(key);
  }

  private link(parent: StateContainer, inheritedStates: readonly StateKey[]): void {
    for (const key of this.propagated)
      this.parentLinks.add(
        this.observeValue(key).subscribe((observed) => {
          // Only values are copied. When the state is removed or reset here, the parent keeps the
          // last one.
          if (observed.type === 'present') parent.setValue(key, observed.value);
        }),
      );
    for (const key of inheritedStates)
      this.parentLinks.add(
        parent.observe(key).subscribe({
          next: (record) => {
            // The subscription starts with the record that the constructor has already copied.
            // Handling it as a change would discard provided values that were kept and run their
            // providers again.
            if (isEqual(record, this.states.get(key))) return;
            this.states.set(key, record);
            this.invalidateDependents(key);
            this.propagate();
          },
          // The parent has been destroyed. Keep its last value.
          error: () => undefined,
        }),
      );
  }

  private invalidate(key: StateKey): void {
    // Comes before the check below, so that a running provider is cancelled in any case.
    this.endRun(key);
    // Ends the recursion for states that depend on each other. With A from B and B from A,
    // resetting A resets B, which comes back to A and stops here.
    if (this.is(key, 'UNKNOWN')) return;
    this.states.clearValue(key, 'UNKNOWN');
    this.invalidateDependents(key);
  }

  private invalidateDependents(key: StateKey): void {
    for (const { provides, dependencies } of this.providers.values())
      if (dependencies.includes(key)) this.invalidate(provides);
  }

  private endRun(key: StateKey): void {
    this.pendingStates.get(key)?.unsubscribe();
    this.pendingStates.delete(key);
  }

  /**
   * Expects that no dependency is "UNKNOWN". The order of the checks is the priority: a missing
   * dependency outranks a failed one, and both outrank waiting. If none applies, all dependencies
   * are ready.
   */
  private decide({ provides, dependencies }: StateProvider): void {
    const has = (...statuses: StateRecord['status'][]) => dependencies.some((key) => this.is(key, ...statuses));
    if (has('UNAVAILABLE')) this.states.clearValue(provides, 'UNAVAILABLE');
    else if (has('ERROR')) this.states.setError(provides, 'ERROR');
    else if (has('WAITING', 'PENDING')) this.states.clearValue(provides, 'WAITING');
    else this.provideValue(provides);
  }

  private provideValue(key: StateKey): void {
    const provider = this.providers.get(key);
    if (!provider) throw new Error('attempted to provide a value without provider');
    this.states.clearValue(key, 'PENDING');
    const values = this.getImmediateValues(provider.dependencies);
    const run = new Subscription();
    // Registered before subscribing, because a provider may answer or fail at once, and `onError`
    // expects to find the entry.
    this.pendingStates.set(key, run);
    // `defer` turns an exception thrown by the factory into an error of the stream, and `first`
    // does the same for a stream that ends without a value. Both end up in `onError`.
    run.add(
      defer(() => provider.factory(values))
        .pipe(first())
        .subscribe({
          next: (value) => {
            // Must come first: the steps below may start a new run for this key, and removing the
            // entry later would cancel that one.
            this.endRun(key);
            this.states.setValue(key, value);
            this.invalidateDependents(key);
            this.propagate();
          },
          error: (error: unknown) => this.onError(key, error),
        }),
    );
  }

  private onError(key: StateKey, error: unknown): void {
    console.error(`state container provider ${key.description} caused error`, error);
    if (!this.pendingStates.has(key)) throw new Error('Value was provided, but state not pending');
    this.endRun(key);
    this.states.setError(key, error);
    this.invalidateDependents(key);
    this.propagate();
    // Comes last, so that listeners find the dependent states already settled.
    this.errors.next({ key, error });
  }
}

/**
 * A failure wins over a missing state, and the failed record is returned as it is, with its
 * original error. One ready and one pending record give one value for two records, hence
 * "WAITING".
 */
function combineRecords(records: readonly StateRecord[]): StateRecord<readonly unknown[]> {
  const failed = records.find((record) => record.status === 'ERROR');
  if (failed) return failed;
  if (records.some(({ status }) => status === 'UNAVAILABLE')) return { status: 'UNAVAILABLE' };
  const values = records.flatMap((record) => (record.status === 'READY' ? [record.value] : []));
  return values.length === records.length ? { status: 'READY', value: values } : { status: 'WAITING' };
}
