import { failWhenLate } from '@tx-q7700/corvelle-sdk';
import { type Observable, race, retry } from 'rxjs';

/** Sends a request again after a quick failure, up to twice. Fails at the first timeout if the bank doesn't answer. */
export const retryRequest = <T>(answer$: Observable<T>): Observable<T> =>
  race(answer$.pipe(retry({ count: 2, delay: 1000 })), failWhenLate());
