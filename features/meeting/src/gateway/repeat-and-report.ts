import type { TelemetryService } from '@tx-q7700/corvelle-sdk';
import { type MonoTypeOperatorFunction, pipe, retry, tap, throwError, timer } from 'rxjs';
import type { MeetingTelemetryEvent } from '../meeting-telemetry-event';

const REPEATS = 3;

/** Sends a failed request again after 1, 2 and 4 seconds, unless the gateway has refused it, and reports the last failure. */
export function repeatAndReport<T>(
  telemetry: TelemetryService,
  type: MeetingTelemetryEvent,
  onRepeat?: () => void,
): MonoTypeOperatorFunction<T> {
  return pipe(
    retry({
      count: REPEATS,
      delay: (failure: { status?: number } | undefined, repeat) => {
        if (Math.floor((failure?.status ?? 0) / 100) === 4) return throwError(() => failure);
        onRepeat?.();
        return timer(1000 * 2 ** (repeat - 1));
      },
    }),
    tap({ error: () => telemetry.trackUserAction({ type }) }),
  );
}
