import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import type { Action } from '@ngrx/store';
import { Overlays } from '@tx-q7700/kit';
import {
  catchError,
  defaultIfEmpty,
  defer,
  exhaustMap,
  finalize,
  map,
  type Observable,
  of,
  switchMap,
  takeUntil,
} from 'rxjs';
import { GeneralErrorHandlerService } from '../core';
import {
  CloseGenericPermissionModal,
  type GenericPermissionModalOptions,
  GenericPermissionModalClosed,
  OpenGenericPermissionModal,
} from './contract';

/** Shows one generic modal at a time: a request for another one does nothing. */
@Injectable()
export class PermissionModalEffects {
  private readonly actions$ = inject(Actions);
  private readonly errors = inject(GeneralErrorHandlerService);
  private readonly overlays = inject(Overlays);

  readonly open$ = createEffect(() =>
    this.actions$.pipe(
      ofType(OpenGenericPermissionModal),
      exhaustMap(({ type: _, ...options }) => this.show(options)),
    ),
  );

  private show(options: GenericPermissionModalOptions): Observable<Action> {
    const close$ = this.actions$.pipe(ofType(CloseGenericPermissionModal));
    return defer(() => import('./generic/generic-permission-modal.component')).pipe(
      takeUntil(close$),
      switchMap(({ GenericPermissionModalComponent: component }) => {
        const modal = this.overlays.showModal<boolean>({ component, componentProps: options });
        const closing = close$.subscribe(() => void modal.close());
        return defer(() => modal.closed).pipe(finalize(() => closing.unsubscribe()));
      }),
      catchError(() => {
        this.errors.showGeneralToast();
        return of(undefined);
      }),
      defaultIfEmpty(undefined),
      map((isApproved) =>
        GenericPermissionModalClosed({
          permissionGroup: options.permissionGroup,
          isReconfirmed: !!isApproved && !!options.reconfirmMode,
        }),
      ),
    );
  }
}
