/*
 * Turns an accepted request for a consent modal into one closing action that says whether the
 * consent holds. The modal's code is loaded on demand, and the last answer saved while it is open
 * decides; without an answer the state in the store does. show() has to complete before exhaustMap
 * lets another request through.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { type Action, Store } from '@ngrx/store';
import { Overlays } from '@tx-q7700/kit';
import {
  catchError,
  defaultIfEmpty,
  defer,
  exhaustMap,
  filter,
  finalize,
  last,
  map,
  type Observable,
  of,
  startWith,
  switchMap,
  takeUntil,
  withLatestFrom,
} from 'rxjs';
import { GeneralErrorHandlerService } from '../core';
import {
  CloseGenericPermissionModal,
  type GenericPermissionModalOptions,
  GenericPermissionModalClosed,
  getPermissionView,
  OpenGenericPermissionModal,
  SavePermissionsSuccess,
  WithdrawPermissionsSuccess,
} from './contract';

/** Shows only one consent modal at a time. While it is open, requests for other ones are ignored. */
@Injectable()
export class PermissionModalEffects {
  private readonly actions$ = inject(Actions);
  private readonly errors = inject(GeneralErrorHandlerService);
  private readonly overlays = inject(Overlays);
  private readonly store = inject(Store);

  readonly open$ = createEffect(() =>
    this.actions$.pipe(
      ofType(OpenGenericPermissionModal),
      exhaustMap(({ type: _, ...options }) => this.show(options)),
    ),
  );

  /**
   * A yes followed by a withdrawal gives isValid false, since ?? replaces only a missing answer
   * and not a false one. Looking at a given consent without answering gives true, unless it is
   * pending or has an error.
   */
  private show(options: GenericPermissionModalOptions): Observable<Action> {
    const { permissionGroup } = options;
    const close$ = this.actions$.pipe(ofType(CloseGenericPermissionModal));
    // A close request during the import ends the load before a modal exists, and defaultIfEmpty
    // then supplies the missing answer.
    return defer(() => import('./generic/generic-permission-modal.component')).pipe(
      takeUntil(close$),
      switchMap(({ GenericPermissionModalComponent: component }) => {
        const modal = this.overlays.showModal({ component, componentProps: options });
        // From here on a close request closes the modal itself. Its closed signal ends answer$,
        // and only then does last() pass a value on.
        const closing = close$.subscribe(() => void modal.close());
        // The customer's last answer in the modal. Undefined if he has only looked at the consent.
        const answer$ = this.actions$.pipe(
          ofType(SavePermissionsSuccess, WithdrawPermissionsSuccess),
          filter((answer) => answer.permissionGroup === permissionGroup),
          map(({ isValid }) => isValid),
          startWith(undefined),
          takeUntil(defer(() => modal.closed)),
          last(),
        );
        return answer$.pipe(finalize(() => closing.unsubscribe()));
      }),
      catchError((error: unknown) => {
        // A failed import still has to lead to a closing action, because openPermissionModal waits
        // for one.
        this.errors.showGeneralToast(error);
        return of(undefined);
      }),
      defaultIfEmpty(undefined),
      withLatestFrom(this.store.select(getPermissionView(permissionGroup))),
      map(([answer, { isGiven, isPending, error }]) =>
        GenericPermissionModalClosed({
          permissionGroup,
          isValid: answer ?? (!error && !isPending && isGiven),
          isReconfirmed: !!answer && !!options.reconfirmMode,
        }),
      ),
    );
  }
}
