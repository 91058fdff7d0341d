import type { Action } from '@ngrx/store';
import { isRefused } from '@tx-q7700/corvelle-sdk';
import { type Observable, of } from 'rxjs';
import { WealthActions, WealthStateActions } from '../contract';

/**
 * What follows a change without a good answer. The gateway may have made it all the same, and what it refuses to change may
 * be gone: so the overview shows what holds now, and nobody is led to make a change twice.
 */
export const afterFailure = (error: unknown, refusedKey: string, ...failed: Action[]): Observable<Action> =>
  of(
    ...failed,
    WealthStateActions.genericFailedWithToast({
      messageKey: isRefused(error) ? refusedKey : 'wealth.my-finances.change-unknown',
    }),
    WealthActions.readAgain(),
  );
