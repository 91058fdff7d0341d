import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { routerNavigatedAction } from '@ngrx/router-store';
import type { Action } from '@ngrx/store';
import {
  catchError,
  EMPTY,
  filter,
  ignoreElements,
  map,
  type Observable,
  of,
  switchMap,
  timer,
  withLatestFrom,
} from 'rxjs';
import { GlobalErrorHandler } from '../../core';
import { AppStateActions } from '../../core/contract';
import { GiroService } from './giro.service';
import { PayBillScannerService } from './pay-bill-scanner.service';
import * as actions from './scanner.contract';

/** How long the camera stays open after a failed picture. */
const CLOSE_DELAY_MS = 500;

/**
 * Takes pictures until a payment slip is read, and turns the camera off when the customer leaves the page or the app.
 */
@Injectable()
export class PayBillScannerEffects {
  private readonly actions$ = inject(Actions);
  private readonly errors = inject(GlobalErrorHandler);
  private readonly giro = inject(GiroService);
  private readonly scanner = inject(PayBillScannerService);

  readonly setIsActive$ = createEffect(() =>
    this.actions$.pipe(
      ofType(actions.payBillScannerSetIsActive),
      switchMap((action) => this.report(action, this.scanner.isActive())),
      map((isActive) => actions.payBillScannerSetIsActiveSuccess({ isActive })),
    ),
  );

  readonly activateScanner$ = createEffect(() =>
    this.actions$.pipe(
      ofType(actions.payBillScannerActivate),
      switchMap(({ config }) =>
        this.scanner.activate(config).pipe(
          map(() => actions.payBillScannerActivateSuccess()),
          catchError((error: unknown) => of(actions.payBillScannerActivateError({ error }))),
        ),
      ),
    ),
  );

  readonly changePosition$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(actions.payBillScannerChangePosition),
        switchMap((action) => this.report(action, this.scanner.changePosition(action.config))),
        ignoreElements(),
      ),
    { dispatch: false },
  );

  /** Activating the camera again cancels the rest of the previous scan, including its delayed close. */
  readonly scan$ = createEffect(() =>
    this.actions$.pipe(
      ofType(actions.payBillScannerScan, actions.payBillScannerActivate),
      withLatestFrom(this.scanner.isActive$),
      filter(([{ type }, isActive]) => type === actions.payBillScannerScan.type || !isActive),
      switchMap(([{ type }]) => (type === actions.payBillScannerScan.type ? this.takeImage() : EMPTY)),
    ),
  );

  readonly closeScannerOnExternalActions$ = createEffect(() =>
    this.actions$.pipe(
      ofType(routerNavigatedAction, AppStateActions.showTimeoutCountdown, AppStateActions.suspend),
      switchMap((action) => this.report(action, this.scanner.isActive())),
      filter((isActive) => isActive),
      // The store may not know that the camera is on, and `close` would refuse then. So update the store first.
      switchMap(() => [actions.payBillScannerSetIsActiveSuccess({ isActive: true }), actions.payBillScannerClose()]),
    ),
  );

  readonly closeScanner$ = createEffect(() =>
    this.actions$.pipe(
      ofType(actions.payBillScannerClose),
      switchMap(() =>
        this.scanner.close().pipe(
          map(() => actions.payBillScannerCloseSucess()),
          catchError((error: unknown) => of(actions.payBillScannerCloseError({ error }))),
        ),
      ),
    ),
  );

  private takeImage(): Observable<Action> {
    return this.scanner.takeImage().pipe(
      map((image) => {
        const result = this.giro.recGiro(image);
        return result ? actions.payBillScannerScanSuccess({ result }) : actions.payBillScannerScan();
      }),
      catchError(() => timer(CLOSE_DELAY_MS).pipe(map(() => actions.payBillScannerClose()))),
    );
  }

  /** Reports a failure without showing it, because the customer didn't start the action. */
  private report<T>({ type }: Action, answer$: Observable<T>): Observable<T> {
    return answer$.pipe(
      catchError((error: unknown) => {
        this.errors.handleError(error, { errorActionType: type, showNotification: false });
        return EMPTY;
      }),
    );
  }
}
