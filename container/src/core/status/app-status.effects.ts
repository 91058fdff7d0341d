import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { catchError, defer, EMPTY, exhaustMap } from 'rxjs';
import { AppStateActions } from '../start/contract';
import { AppStatusService } from './app-status.service';

const BLOCKING_PAGE = /^\/login\/(closed-bank|update-app|update-os|disconnected)$/;

@Injectable()
export class AppStatusEffects {
  private readonly actions$ = inject(Actions);
  private readonly appStatus = inject(AppStatusService);
  private readonly router = inject(Router);

  /** Who stands before a closed door is let in as soon as it opens: the guards of the login ask the bank themselves. */
  readonly checkAppStatus$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(AppStateActions.checkAppStatus),
        exhaustMap(() =>
          defer<Promise<unknown> | ReturnType<AppStatusService['checkAppStatus']>>(() =>
            BLOCKING_PAGE.test(this.router.url)
              ? this.router.navigateByUrl('/login', { replaceUrl: true })
              : this.appStatus.checkAppStatus(),
          ).pipe(catchError(() => EMPTY)),
        ),
      ),
    { dispatch: false },
  );
}
