/*
 * Plays changes, answers and failures in a given order against `restartAfter` and checks what the
 * caller receives.
 */
import { defer, Subject } from 'rxjs';
import { expect, it } from 'vitest';
import { restartAfter } from './restart-after';

it.each([
  ['no change', ['answer'], ['answer to 1']],
  ['a change before the answer', ['change', 'answer'], ['answer to 2']],
  ['two changes before the answer', ['change', 'change', 'answer'], ['answer to 3']],
  ['a change after the answer', ['answer', 'change'], ['answer to 1']],
  ['a change after a failure', ['change', 'failure', 'change'], ['failure of 2']],
])('returns the answer to the request sent after the last change: %s', (_, events, expected) => {
  const change$ = new Subject<void>();
  const requests: Subject<string>[] = [];
  const results: string[] = [];
  // Each subscription makes a new request. `push` returns the new length, so length minus 1 is the
  // index of the request just added.
  defer(() => requests[requests.push(new Subject()) - 1])
    .pipe(restartAfter(change$))
    .subscribe({ next: (answer) => results.push(answer), error: (error: string) => results.push(error) });
  for (const event of events) {
    if (event === 'change') change$.next();
    else if (event === 'answer') requests.at(-1)!.next(`answer to ${requests.length}`);
    else requests.at(-1)!.error(`failure of ${requests.length}`);
  }
  expect(results).toEqual(expected);
  // Neither a replaced request nor the last one may still have a subscriber at the end.
  expect(requests.filter(({ observed }) => observed)).toEqual([]);
});
