/**
 * Whether the bank has refused a change. After any other failure it may have been made all the same, and only its answer got
 * lost: then nobody says that it failed, the app reads again what it changes, and the customer looks there before he tries again.
 */
export function isRefused(failure: unknown): boolean {
  const { status = 0 } = (failure ?? {}) as { status?: number };
  return status >= 400 && status < 500 && status !== TIMED_OUT;
}

/** A server between the app and the bank gave up waiting. */
const TIMED_OUT = 408;
