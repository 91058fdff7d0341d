/*
 * Answers a request for the unread counts with a gateway call and reports its outcome as a success
 * or failure action.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { catchError, exhaustMap, map, of } from 'rxjs';
import { GetUnreadBeacon, GetUnreadBeaconFailure, GetUnreadBeaconSuccess } from './contract';
import { InboxBeaconService } from './inbox-beacon.service';

@Injectable()
export class InboxBeaconEffects {
  private readonly actions$ = inject(Actions);
  private readonly beacon = inject(InboxBeaconService);

  /**
   * While a call is running, `exhaustMap` drops further requests. `catchError` belongs to the
   * inner stream: after `exhaustMap` it would complete the whole effect at the first failure, and
   * later requests would go unanswered.
   */
  readonly getUnreadBeacon$ = createEffect(() =>
    this.actions$.pipe(
      ofType(GetUnreadBeacon),
      exhaustMap(() =>
        this.beacon.getUnreadBeacon().pipe(
          map((beacon) => GetUnreadBeaconSuccess({ beacon })),
          catchError((error: unknown) => of(GetUnreadBeaconFailure({ error }))),
        ),
      ),
    ),
  );
}
