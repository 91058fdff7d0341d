import { inject, Injectable } from '@angular/core';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { isSignOutcomeUnknown } from '@tx-q7700/corvelle-sdk/host-apis';
import { filter, firstValueFrom } from 'rxjs';
import { SignActions, type SignPurpose } from '../../session/contract';

export type SignOutcome = 'completed' | 'canceled' | 'error';

@Injectable({ providedIn: 'root' })
export class SigningUtilService {
  private readonly actions$ = inject(Actions);
  private readonly store = inject(Store);

  /** Has the customer sign, and tells how that ended; `onUnknown` hears of an error after which the signature may count. */
  async userSigning(
    title: string,
    signId: string,
    signType: `${SignPurpose}`,
    onUnknown?: () => void,
  ): Promise<SignOutcome> {
    const outcome = firstValueFrom(
      this.actions$.pipe(
        ofType(SignActions.completed, SignActions.canceled, SignActions.error),
        filter(({ payload }) => payload.signId === signId),
      ),
    );
    this.store.dispatch(SignActions.create({ payload: { title, signId, signType } }));
    const action = await outcome;
    if (action.type === SignActions.completed.type) return 'completed';
    if (action.type === SignActions.canceled.type) return 'canceled';
    if (isSignOutcomeUnknown(action.payload)) onUnknown?.();
    return 'error';
  }
}
