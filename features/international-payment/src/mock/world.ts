import { type Observable, Subject } from 'rxjs';

/** The key of a state or an event. Two keys are different even if they have the same description. */
export interface WorldKey<T> {
  description: string;
  /** Never set. It only tells the compiler the type of the value. */
  readonly type?: T;
}

/** Stores the states of the mock bank, and emits its events. */
export class MockWorldService {
  private readonly states = new Map<WorldKey<unknown>, unknown>();
  private readonly events = new Map<WorldKey<unknown>, Subject<unknown>>();

  getState<T>(key: WorldKey<T>): T {
    if (!this.states.has(key)) throw new Error(`Attempted to get nonexisting state ${key.description}`);
    return this.states.get(key) as T;
  }

  setState<T>(key: WorldKey<T>, value: NoInfer<T>): void {
    this.states.set(key, value);
  }

  applyStateTransform<T>(key: WorldKey<T>, ...transforms: ((state: T) => T)[]): void {
    for (const transform of transforms) this.setState(key, transform(this.getState(key)));
  }

  emit<T>(event: WorldKey<T>, value: NoInfer<T>): void {
    this.eventsOf(event).next(value);
  }

  /** Emits future events only. */
  observe<T>(event: WorldKey<T>): Observable<T> {
    return this.eventsOf(event).asObservable() as Observable<T>;
  }

  private eventsOf(event: WorldKey<unknown>): Subject<unknown> {
    const events = this.events.get(event) ?? new Subject();
    this.events.set(event, events);
    return events;
  }
}
