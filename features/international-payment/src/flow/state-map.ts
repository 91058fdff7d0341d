import { BehaviorSubject, type Observable, throwError } from 'rxjs';
import { isEqual } from './is-equal';

/** The key of a state. Two keys are different even if they have the same description. */
export interface StateKey<T = unknown> {
  readonly description: string;
  /** Never set. It only tells the compiler the type of the value. */
  readonly type?: T;
}

export type StateRecord<T = unknown> =
  | {
      /**
       * "UNAVAILABLE": there is no value, and no provider can load one now.
       * "PENDING": the provider is running.
       * "WAITING": the provider waits for a state that it depends on.
       * "UNKNOWN": a dependency has changed, and the new status is not set yet.
       */
      status: 'UNKNOWN' | 'UNAVAILABLE' | 'PENDING' | 'WAITING';
    }
  | { status: 'READY'; value: T }
  | { status: 'ERROR'; error: unknown };

/** Stores the record of each state in a container. */
export class StateMap {
  private readonly holders = new Map<StateKey, BehaviorSubject<StateRecord>>();
  destroyed = false;

  constructor(readonly description: string) {}

  entries(): [StateKey, BehaviorSubject<StateRecord>][] {
    return [...this.holders];
  }

  get<T>(key: StateKey<T>): StateRecord<T> {
    return this.holder(key).value as StateRecord<T>;
  }

  getStatus(key: StateKey): StateRecord['status'] {
    return this.get(key).status;
  }

  getValue<T>(key: StateKey<T>): T | undefined {
    const record = this.get(key);
    return record.status === 'READY' ? record.value : undefined;
  }

  /** Notifies observers only if the record has changed. */
  set(key: StateKey, record: StateRecord): void {
    const holder = this.holder(key);
    if (!isEqual(holder.value, record)) holder.next(record);
  }

  setValue<T>(key: StateKey<T>, value: NoInfer<T>): void {
    this.set(key, { status: 'READY', value });
  }

  clearValue(key: StateKey, status: 'UNKNOWN' | 'UNAVAILABLE' | 'PENDING' | 'WAITING'): void {
    this.set(key, { status });
  }

  setError(key: StateKey, error: unknown): void {
    this.set(key, { status: 'ERROR', error });
  }

  observe<T>(key: StateKey<T>): Observable<StateRecord<T>> {
    if (this.destroyed) return throwError(() => this.destroyedError());
    return this.holder(key).asObservable() as Observable<StateRecord<T>>;
  }

  destroy(): void {
    this.destroyed = true;
    for (const holder of this.holders.values()) holder.error(this.destroyedError());
    this.holders.clear();
  }

  private holder(key: StateKey): BehaviorSubject<StateRecord> {
    if (this.destroyed) throw this.destroyedError();
    let holder = this.holders.get(key);
    if (!holder) this.holders.set(key, (holder = new BehaviorSubject<StateRecord>({ status: 'UNAVAILABLE' })));
    return holder;
  }

  private destroyedError(): Error {
    return new Error(`${this.description}: State container destroyed`);
  }
}
