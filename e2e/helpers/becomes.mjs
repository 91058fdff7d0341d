import assert from 'node:assert/strict';
import { setTimeout } from 'node:timers/promises';
import { isDeepStrictEqual } from 'node:util';

/** Waits until `read` returns the expected value, because the page may still be rendering. */
export async function becomes(read, expected) {
  const end = Date.now() + 30_000;
  for (;;) {
    const value = await read();
    if (isDeepStrictEqual(value, expected)) return;
    if (Date.now() > end) assert.deepEqual(value, expected);
    await setTimeout(50);
  }
}
