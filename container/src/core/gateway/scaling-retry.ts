import { type MonoTypeOperatorFunction, retry, throwError, timer } from 'rxjs';

interface RetryOptions {
  /** The delay before the first retry, in milliseconds. It doubles with each retry. */
  readonly scalingDuration?: number;
  /** Statuses without a retry, such as 404. */
  readonly excludedStatusCodes?: readonly number[];
  /** Groups of statuses without a retry: 400 means all 4xx statuses. */
  readonly excludedStatusCodeFamilies?: readonly number[];
}

const REPEATS = 3;

/**
 * Retries a failed read after 1, 2 and 4 seconds, but not after a timeout, which already took two minutes. Never use it
 * for a request that changes something.
 */
export function scalingRetry<T>(options: RetryOptions = {}): MonoTypeOperatorFunction<T> {
  const { scalingDuration = 1000, excludedStatusCodes = [], excludedStatusCodeFamilies = [] } = options;
  const isFinal = (status: number) =>
    excludedStatusCodes.includes(status) || excludedStatusCodeFamilies.includes(Math.floor(status / 100) * 100);

  return retry({
    count: REPEATS,
    delay: (failure: { status?: unknown; error?: { name?: unknown } | null } | undefined, repeat) =>
      typeof failure?.status !== 'number' || isFinal(failure.status) || failure.error?.name === 'TimeoutError'
        ? throwError(() => failure)
        : timer(scalingDuration * 2 ** (repeat - 1)),
  });
}
