import { inject, Injectable } from '@angular/core';
import { Actions, createEffect } from '@ngrx/effects';
import type { Action } from '@ngrx/store';
import { filter, tap } from 'rxjs';
import type { ErrorActionMembers } from './contract';
import { GlobalErrorHandler } from './global-error-handler';

type ErrorAction = Action & Partial<ErrorActionMembers> & { readonly error?: unknown };

@Injectable()
export class ErrorActionEffects {
  private readonly actions$ = inject(Actions);
  private readonly errorHandler = inject(GlobalErrorHandler);

  readonly handleError$ = createEffect(
    () =>
      this.actions$.pipe(
        filter((action: ErrorAction) => '_isError' in action),
        tap(({ type, error, showNotification = false, notificationType }) =>
          this.errorHandler.handleError(error, { showNotification, notificationType, errorActionType: type }),
        ),
      ),
    { dispatch: false },
  );
}
