import { BehaviorSubject } from 'rxjs';

/** What a tester has set on this device, key by key. */
export class DeviceRecord<T> {
  readonly changes: BehaviorSubject<Readonly<Record<string, T>>>;

  constructor(private readonly storageKey: string) {
    this.changes = new BehaviorSubject(readRecord<T>(storageKey));
  }

  /** Without a value the key is forgotten. */
  set(key: string, value: T | undefined): void {
    const { [key]: _former, ...others } = this.changes.value;
    this.store(value === undefined ? others : { ...others, [key]: value });
  }

  clear(): void {
    this.store({});
  }

  private store(record: Readonly<Record<string, T>>): void {
    if (Object.keys(record).length > 0) localStorage.setItem(this.storageKey, JSON.stringify(record));
    else localStorage.removeItem(this.storageKey);
    this.changes.next(record);
  }
}

function readRecord<T>(storageKey: string): Readonly<Record<string, T>> {
  try {
    return { ...(JSON.parse(localStorage.getItem(storageKey) ?? '{}') as Record<string, T>) };
  } catch {
    return {};
  }
}
