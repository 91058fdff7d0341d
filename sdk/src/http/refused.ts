/**
 * Whether the bank has refused a change. After any other failure the bank may have made it: browsers and phones repeat
 * a request if the connection breaks, and the second answer may be "not found" or "already done".
 */
export function isRefused(failure: unknown): boolean {
  const { status = 0 } = (failure ?? {}) as { status?: number };
  return status >= 400 && status < 500 && !PROVES_NOTHING.includes(status);
}

/**
 * After these statuses the change may still have been made: the session has ended, the thing no longer exists, a server
 * in between had a timeout, or the change was already done.
 */
const PROVES_NOTHING: readonly number[] = [401, 404, 408, 409, 410, 412];
