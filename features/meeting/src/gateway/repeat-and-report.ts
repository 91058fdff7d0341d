import type { TelemetryService } from '@tx-q7700/corvelle-sdk';
import { type MonoTypeOperatorFunction, pipe, retry, tap, throwError, timer } from 'rxjs';
import type { MeetingTelemetryEvent } from '../meeting-telemetry-event';

const REPEATS = 3;

/** Reports a failure. For requests that change something, because they must not be repeated. */
export const report = <T>(telemetry: TelemetryService, type: MeetingTelemetryEvent): MonoTypeOperatorFunction<T> =>
  tap({ error: () => telemetry.trackUserAction({ type }) });

/**
 * Repeats a failed request after 1, 2 and 4 seconds, unless the gateway has refused it (4xx) or has not answered within
 * the timeout of two minutes. Reports the last failure.
 */
export const repeatAndReport = <T>(
  telemetry: TelemetryService,
  type: MeetingTelemetryEvent,
): MonoTypeOperatorFunction<T> =>
  pipe(
    retry({
      count: REPEATS,
      delay: (failure: { status?: number; error?: { name?: unknown } | null } | undefined, repeat) =>
        Math.floor((failure?.status ?? 0) / 100) === 4 || failure?.error?.name === 'TimeoutError'
          ? throwError(() => failure)
          : timer(1000 * 2 ** (repeat - 1)),
    }),
    report(telemetry, type),
  );
