import assert from 'node:assert/strict';
import { setTimeout } from 'node:timers/promises';
import { isDeepStrictEqual } from 'node:util';

/** Waits until a page reads as expected: after a step it may still be drawing. */
export async function becomes(read, expected) {
  const end = Date.now() + 30_000;
  for (;;) {
    const value = await read();
    if (isDeepStrictEqual(value, expected)) return;
    if (Date.now() > end) assert.deepEqual(value, expected);
    await setTimeout(50);
  }
}
