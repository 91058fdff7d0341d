/**
 * Browser storage that never throws. If the browser refuses an entry, because storage is full or blocked, the entry is
 * kept until the page closes, and the failure is reported.
 */
export interface SafeStorage {
  getItem(key: string): string | null;
  /** Returns false if the entry will be lost when the page closes. */
  setItem(key: string, value: string): boolean;
  /** Returns false if the entry may still exist after the next page load. */
  removeItem(key: string): boolean;
  /** Removes all other entries, also those that other code has written. */
  removeAllBut(kept: readonly string[]): void;
}

/** Kept when the app closes, and shared by all tabs. */
export const deviceStorage = safe('localStorage');
/** Kept until the browser tab closes. */
export const tabStorage = safe('sessionStorage');

interface StorageFailure {
  readonly storage: 'localStorage' | 'sessionStorage';
  readonly key: string;
  readonly error: unknown;
}

const failures: StorageFailure[] = [];
let report: (failure: StorageFailure) => void = () => undefined;

/** Reports the failures so far, and from now on the first failure of each entry. */
export function reportStorageFailures(to: (failure: StorageFailure) => void): void {
  report = to;
  failures.forEach((failure) => to(failure));
}

function safe(storage: StorageFailure['storage']): SafeStorage {
  /** Entries that the browser refused to store. Null marks an entry that it refused to remove. */
  const unsavedEntries = new Map<string, string | null>();

  function attempt(key: string, act: (storage: Storage) => void): boolean {
    try {
      act(window[storage]); // if storage is blocked, this access already throws
      return true;
    } catch (error) {
      if (!failures.some((known) => known.storage === storage && known.key === key)) {
        const failure = { storage, key, error };
        failures.push(failure);
        report(failure);
      }
      return false;
    }
  }

  return {
    getItem(key) {
      let value = unsavedEntries.get(key);
      if (value === undefined) attempt(key, (kept) => (value = kept.getItem(key)));
      return value ?? null;
    },
    setItem(key, value) {
      const isKept = attempt(key, (kept) => kept.setItem(key, value));
      if (isKept) unsavedEntries.delete(key);
      else unsavedEntries.set(key, value);
      return isKept;
    },
    removeItem(key) {
      const isGone = attempt(key, (kept) => kept.removeItem(key));
      if (isGone) unsavedEntries.delete(key);
      else unsavedEntries.set(key, null);
      return isGone;
    },
    removeAllBut(kept) {
      const keys = [...unsavedEntries.keys()];
      attempt('', (present) => keys.push(...Object.keys(present)));
      keys.filter((key) => !kept.includes(key)).forEach((key) => this.removeItem(key));
    },
  };
}
