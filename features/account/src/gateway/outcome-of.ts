import { isRefused } from '@tx-q7700/corvelle-sdk';
import type { Outcome } from '@tx-q7700/kit';
import { firstValueFrom, type Observable } from 'rxjs';

/** Sends a change and tells what has become of it; when its answer got lost, the bank's own data do. */
export async function outcomeOf(change: Observable<unknown>, isDone: () => Promise<boolean>): Promise<Outcome> {
  try {
    await firstValueFrom(change, { defaultValue: null });
    return 'done';
  } catch (error) {
    if (isRefused(error)) return 'refused';
    return isDone().then(
      (done) => (done ? 'done' : 'refused'),
      () => 'unknown',
    );
  }
}
