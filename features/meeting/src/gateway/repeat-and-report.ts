import type { TelemetryService } from '@tx-q7700/corvelle-sdk';
import { type MonoTypeOperatorFunction, pipe, retry, tap, throwError, timer } from 'rxjs';
import type { MeetingTelemetryEvent } from '../meeting-telemetry-event';

const REPEATS = 3;

/** For calls that change something: they are sent once. */
export const report = <T>(telemetry: TelemetryService, type: MeetingTelemetryEvent): MonoTypeOperatorFunction<T> =>
  tap({ error: () => telemetry.trackUserAction({ type }) });

/** Asks again after 1, 2 and 4 seconds, unless the gateway has refused to answer, and reports the last failure. */
export const repeatAndReport = <T>(
  telemetry: TelemetryService,
  type: MeetingTelemetryEvent,
): MonoTypeOperatorFunction<T> =>
  pipe(
    retry({
      count: REPEATS,
      delay: (failure: { status?: number } | undefined, repeat) =>
        Math.floor((failure?.status ?? 0) / 100) === 4 ? throwError(() => failure) : timer(1000 * 2 ** (repeat - 1)),
    }),
    report(telemetry, type),
  );
