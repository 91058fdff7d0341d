import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import type { Action } from '@ngrx/store';
import { catchError, concatMap, exhaustMap, map, type Observable, of, switchMap } from 'rxjs';
import { DraftViewActions, WealthActions } from '../contract';
import { afterFailure } from './change-failure';
import { WealthBffService } from './wealth-bff.service';

const { bffRequest } = WealthActions;

/** An adviser's work on drafts; the overview is read again after each step, as all views may have changed. */
@Injectable()
export class DraftViewEffects {
  private readonly actions$ = inject(Actions);
  private readonly gateway = inject(WealthBffService);

  readonly createDraft$ = createEffect(() =>
    this.actions$.pipe(
      ofType(DraftViewActions.createDraft),
      exhaustMap(({ cprNumber }) =>
        this.gateway.createDraft(cprNumber).pipe(
          switchMap(({ viewId, numOfViewOwners }) =>
            of(DraftViewActions.createDraftSuccess({ numOfViewOwners }), bffRequest({ viewId })),
          ),
          orTell(DraftViewActions.createDraftFailed()),
        ),
      ),
    ),
  );

  readonly copyCurrentCustomerView$ = createEffect(() =>
    this.actions$.pipe(
      ofType(DraftViewActions.copyCurrentCustomerView),
      exhaustMap(() =>
        this.gateway.copyCurrentCustomerView().pipe(
          switchMap(({ viewId }) => of(DraftViewActions.copyCurrentCustomerViewSuccess(), bffRequest({ viewId }))),
          orTell(DraftViewActions.copyCurrentCustomerViewFailed()),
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
          orTell(DraftViewActions.deleteViewFailed()),
        ),
      ),
    ),
  );

  readonly rejectAdvisorDraft$ = createEffect(() =>
    this.actions$.pipe(
      ofType(DraftViewActions.rejectAdvisorDraft),
      exhaustMap(({ draftViewId }) =>
        this.gateway.rejectDraft(draftViewId).pipe(
          map(() => DraftViewActions.rejectAdvisorDraftSuccess()),
          orTell(DraftViewActions.rejectAdvisorDraftFailed()),
        ),
      ),
    ),
  );

  readonly makeToCurrentView$ = createEffect(() =>
    this.actions$.pipe(
      ofType(DraftViewActions.makeToCurrentView),
      concatMap(({ viewId }) =>
        this.gateway.makeToCurrentView(viewId).pipe(
          map(() => bffRequest({ viewId })),
          orTell(),
        ),
      ),
    ),
  );

  readonly cancelDraftToCurrentView$ = createEffect(() =>
    this.actions$.pipe(
      ofType(DraftViewActions.cancelDraftToCurrentView),
      concatMap(({ viewId }) =>
        this.gateway.cancelDraftToCurrentView(viewId).pipe(
          map(() => bffRequest({ viewId })),
          orTell(),
        ),
      ),
    ),
  );
}

const orTell =
  (...failed: Action[]) =>
  (step$: Observable<Action>): Observable<Action> =>
    step$.pipe(
      catchError((error: unknown) => afterFailure(error, 'wealth.my-finances.overview.draft.failed', ...failed)),
    );
