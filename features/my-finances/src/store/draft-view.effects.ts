import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import type { Action } from '@ngrx/store';
import { catchError, concatMap, map, type Observable, of, switchMap } from 'rxjs';
import { DraftViewActions, WealthActions, WealthStateActions } from '../contract';
import { WealthBffService } from './wealth-bff.service';

const { bffRequest } = WealthActions;
const failedToast = () =>
  WealthStateActions.genericFailedWithToast({ messageKey: 'wealth.my-finances.overview.draft.failed' });

/** An adviser's work on drafts; the overview is read again after each step, as all views may have changed. */
@Injectable()
export class DraftViewEffects {
  private readonly actions$ = inject(Actions);
  private readonly gateway = inject(WealthBffService);

  readonly createDraft$ = createEffect(() =>
    this.actions$.pipe(
      ofType(DraftViewActions.createDraft),
      switchMap(({ cprNumber }) =>
        this.gateway.createDraft(cprNumber).pipe(
          switchMap(({ viewId, numOfViewOwners }) =>
            of(DraftViewActions.createDraftSuccess({ numOfViewOwners }), bffRequest({ viewId })),
          ),
          catchError(() => of(DraftViewActions.createDraftFailed(), failedToast())),
        ),
      ),
    ),
  );

  readonly copyCurrentCustomerView$ = createEffect(() =>
    this.actions$.pipe(
      ofType(DraftViewActions.copyCurrentCustomerView),
      switchMap(() =>
        this.gateway.copyCurrentCustomerView().pipe(
          switchMap(({ viewId }) => of(DraftViewActions.copyCurrentCustomerViewSuccess(), bffRequest({ viewId }))),
          catchError(() => of(DraftViewActions.copyCurrentCustomerViewFailed(), failedToast(), bffRequest({}))),
        ),
      ),
    ),
  );

  readonly deleteView$ = createEffect(() =>
    this.actions$.pipe(
      ofType(DraftViewActions.deleteView),
      concatMap(({ viewId }) =>
        this.gateway.deleteView(viewId).pipe(
          switchMap(() => of(DraftViewActions.deleteViewSuccess(), bffRequest({}))),
          catchError(() => of(DraftViewActions.deleteViewFailed(), failedToast(), bffRequest({ viewId }))),
        ),
      ),
    ),
  );

  readonly rejectAdvisorDraft$ = createEffect(() =>
    this.actions$.pipe(
      ofType(DraftViewActions.rejectAdvisorDraft),
      switchMap(({ draftViewId }) =>
        this.gateway.rejectDraft(draftViewId).pipe(
          map(() => DraftViewActions.rejectAdvisorDraftSuccess()),
          catchError(() => of(DraftViewActions.rejectAdvisorDraftFailed(), failedToast())),
        ),
      ),
    ),
  );

  readonly makeToCurrentView$ = createEffect(() =>
    this.actions$.pipe(
      ofType(DraftViewActions.makeToCurrentView),
      switchMap(({ viewId }) => thenRead(this.gateway.makeToCurrentView(viewId), viewId)),
    ),
  );

  readonly cancelDraftToCurrentView$ = createEffect(() =>
    this.actions$.pipe(
      ofType(DraftViewActions.cancelDraftToCurrentView),
      switchMap(({ viewId }) => thenRead(this.gateway.cancelDraftToCurrentView(viewId), viewId)),
    ),
  );
}

const thenRead = (step$: Observable<unknown>, viewId: string): Observable<Action> =>
  step$.pipe(
    map(() => bffRequest({ viewId })),
    catchError(() => of(failedToast(), bffRequest({ viewId }))),
  );
