import { type MonoTypeOperatorFunction, retry, throwError, timer } from 'rxjs';

interface RetryOptions {
  /** Milliseconds before the first repeat; each later pause is twice as long. */
  readonly scalingDuration?: number;
  /** Statuses that are final, such as 404. */
  readonly excludedStatusCodes?: readonly number[];
  /** Whole families of them: 400 stands for every 4xx answer. */
  readonly excludedStatusCodeFamilies?: readonly number[];
}

const REPEATS = 3;

/** Sends a failed read again after 1, 2 and 4 seconds. Never for a call that changes something. */
export function scalingRetry<T>(options: RetryOptions = {}): MonoTypeOperatorFunction<T> {
  const { scalingDuration = 1000, excludedStatusCodes = [], excludedStatusCodeFamilies = [] } = options;
  const isFinal = (status: number) =>
    excludedStatusCodes.includes(status) || excludedStatusCodeFamilies.includes(Math.floor(status / 100) * 100);

  return retry({
    count: REPEATS,
    delay: (failure: { status?: unknown } | undefined, repeat) =>
      typeof failure?.status !== 'number' || isFinal(failure.status)
        ? throwError(() => failure)
        : timer(scalingDuration * 2 ** (repeat - 1)),
  });
}
