import { HttpErrorResponse } from '@angular/common/http';

/** Neither browsers nor phones give up by themselves on a server that is silent. */
const LIMIT_MS = 120_000;

/** Fails as a lost connection does: a dialog that waits for the answer may not let the customer go before. */
export function failWhenLate(extraMs = 0): Promise<never> {
  return new Promise((_, reject) => {
    // Not a timer of the zone, which would count as work to wait for.
    const limit = AbortSignal.timeout(Math.round(LIMIT_MS + extraMs));
    limit.addEventListener('abort', () => reject(new HttpErrorResponse({ error: limit.reason })));
  });
}
