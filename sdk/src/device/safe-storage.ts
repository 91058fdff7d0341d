/**
 * Storage of the browser that never fails. What it does not take, because it is full or refused, holds for as long as the
 * page lives, and is reported.
 */
export interface SafeStorage {
  getItem(key: string): string | null;
  /** False when the entry will be gone with the page. */
  setItem(key: string, value: string): boolean;
  /** False when it may be there again after the page. */
  removeItem(key: string): boolean;
  /** Whatever is not named here, whoever wrote it. */
  removeAllBut(kept: readonly string[]): void;
}

/** Outlives the app, and is the same for all tabs. */
export const deviceStorage = safe('localStorage');
/** Lives as long as the browser's tab. */
export const tabStorage = safe('sessionStorage');

interface StorageFailure {
  readonly storage: 'localStorage' | 'sessionStorage';
  readonly key: string;
  readonly error: unknown;
}

const failures: StorageFailure[] = [];
let report: (failure: StorageFailure) => void = () => undefined;

/** Hands over what failed so far, and from now on the first failure of each entry. */
export function reportStorageFailures(to: (failure: StorageFailure) => void): void {
  report = to;
  failures.forEach((failure) => to(failure));
}

function safe(storage: StorageFailure['storage']): SafeStorage {
  /** Entries that the browser did not take; null stands for one that it did not remove. */
  const held = new Map<string, string | null>();

  function attempt(key: string, act: (storage: Storage) => void): boolean {
    try {
      act(window[storage]); // where storage is refused, naming it already throws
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
      let value = held.get(key);
      if (value === undefined) attempt(key, (kept) => (value = kept.getItem(key)));
      return value ?? null;
    },
    setItem(key, value) {
      const isKept = attempt(key, (kept) => kept.setItem(key, value));
      if (isKept) held.delete(key);
      else held.set(key, value);
      return isKept;
    },
    removeItem(key) {
      const isGone = attempt(key, (kept) => kept.removeItem(key));
      if (isGone) held.delete(key);
      else held.set(key, null);
      return isGone;
    },
    removeAllBut(kept) {
      const keys = [...held.keys()];
      attempt('', (present) => keys.push(...Object.keys(present)));
      keys.filter((key) => !kept.includes(key)).forEach((key) => this.removeItem(key));
    },
  };
}
