import { type Observable, Subject } from 'rxjs';

/** Names a part of the world, or a kind of event in it; compared by identity. */
export interface WorldKey<T> {
  description: string;
  /** Never there: it only carries the type. */
  readonly type?: T;
}

/** What the mock bank knows, and what happens there. */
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

  /** What happens from now on. */
  observe<T>(event: WorldKey<T>): Observable<T> {
    return this.eventsOf(event).asObservable() as Observable<T>;
  }

  private eventsOf(event: WorldKey<unknown>): Subject<unknown> {
    const events = this.events.get(event) ?? new Subject();
    this.events.set(event, events);
    return events;
  }
}
