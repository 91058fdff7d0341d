/**
 * Whether the bank has refused a change. After any other failure it may have been made all the same: browsers and phones
 * repeat a request whose connection breaks, and the bank then answers that there is no such thing, or that it is done already.
 */
export function isRefused(failure: unknown): boolean {
  const { status = 0 } = (failure ?? {}) as { status?: number };
  return status >= 400 && status < 500 && !PROVES_NOTHING.includes(status);
}

/**
 * Statuses that leave open what became of the change: the session has ended, there is no such thing (any more), a server
 * between gave up waiting, it is done already.
 */
const PROVES_NOTHING: readonly number[] = [401, 404, 408, 409, 410, 412];
