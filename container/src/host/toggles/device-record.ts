/*
 * Holds a record of values by key, reads it from device storage once when it is created, and
 * publishes it as a stream. Each change builds a new record, stores it and then emits it.
 */
import { deviceStorage } from '@tx-q7700/corvelle-sdk';
import { BehaviorSubject } from 'rxjs';

/** A tester's settings on this device, by key. */
export class DeviceRecord<T> {
  readonly changes: BehaviorSubject<Readonly<Record<string, T>>>;

  constructor(private readonly storageKey: string) {
    this.changes = new BehaviorSubject(readRecord<T>(storageKey));
  }

  /** Without a value, the key is removed. */
  set(key: string, value: T | undefined): void {
    const { [key]: _former, ...others } = this.changes.value;
    this.store(value === undefined ? others : { ...others, [key]: value });
  }

  clear(): void {
    this.store({});
  }

  private store(record: Readonly<Record<string, T>>): void {
    // An empty record leaves no entry in the storage.
    if (Object.keys(record).length > 0) deviceStorage.setItem(this.storageKey, JSON.stringify(record));
    else deviceStorage.removeItem(this.storageKey);
    this.changes.next(record);
  }
}

function readRecord<T>(storageKey: string): Readonly<Record<string, T>> {
  try {
    // The spread turns a stored `null` into an empty record; invalid JSON ends in the catch.
    return { ...(JSON.parse(deviceStorage.getItem(storageKey) ?? '{}') as Record<string, T>) };
  } catch {
    return {};
  }
}
