import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import type { Action } from '@ngrx/store';
import { mergeMap, type Observable } from 'rxjs';
import { DraftViewActions, WealthActions } from '../contract';
import { WealthBffService } from './wealth-bff.service';
import { WealthChanges } from './wealth-changes.service';

const { bffRequest } = WealthActions;

/** Effects for an adviser's drafts. Most of them load the overview again, because all views may have changed. */
@Injectable()
export class DraftViewEffects {
  private readonly actions$ = inject(Actions);
  private readonly changes = inject(WealthChanges);
  private readonly gateway = inject(WealthBffService);

  readonly createDraft$ = createEffect(() =>
    this.actions$.pipe(
      ofType(DraftViewActions.createDraft),
      mergeMap((action) =>
        this.change(
          action,
          this.gateway.createDraft(action.cprNumber),
          ({ viewId, numOfViewOwners }) => [
            DraftViewActions.createDraftSuccess({ numOfViewOwners }),
            bffRequest({ viewId }),
          ],
          DraftViewActions.createDraftFailed(),
        ),
      ),
      mergeMap((actions) => actions),
    ),
  );

  readonly copyCurrentCustomerView$ = createEffect(() =>
    this.actions$.pipe(
      ofType(DraftViewActions.copyCurrentCustomerView),
      mergeMap((action) =>
        this.change(
          action,
          this.gateway.copyCurrentCustomerView(),
          ({ viewId }) => [DraftViewActions.copyCurrentCustomerViewSuccess(), bffRequest({ viewId })],
          DraftViewActions.copyCurrentCustomerViewFailed(),
        ),
      ),
      mergeMap((actions) => actions),
    ),
  );

  readonly deleteView$ = createEffect(() =>
    this.actions$.pipe(
      ofType(DraftViewActions.deleteView),
      mergeMap((action) =>
        this.change(
          action,
          this.gateway.deleteView(action.viewId),
          () => [DraftViewActions.deleteViewSuccess(), bffRequest({})],
          DraftViewActions.deleteViewFailed(),
        ),
      ),
      mergeMap((actions) => actions),
    ),
  );

  readonly rejectAdvisorDraft$ = createEffect(() =>
    this.actions$.pipe(
      ofType(DraftViewActions.rejectAdvisorDraft),
      mergeMap((action) =>
        this.change(
          action,
          this.gateway.rejectDraft(action.draftViewId),
          // The customer may share his overview with somebody. Only a new answer says so.
          () => [DraftViewActions.rejectAdvisorDraftSuccess(), WealthActions.readAgain()],
          DraftViewActions.rejectAdvisorDraftFailed(),
        ),
      ),
      mergeMap((actions) => actions),
    ),
  );

  readonly changeCurrentView$ = createEffect(() =>
    this.actions$.pipe(
      ofType(DraftViewActions.makeToCurrentView, DraftViewActions.cancelDraftToCurrentView),
      mergeMap((action) => {
        const { type, viewId } = action;
        const isOffered = type === DraftViewActions.makeToCurrentView.type;
        const change$ = isOffered
          ? this.gateway.makeToCurrentView(viewId)
          : this.gateway.cancelDraftToCurrentView(viewId);
        return this.change(action, change$, () => [bffRequest({ viewId })]);
      }),
      mergeMap((actions) => actions),
    ),
  );

  private change<T>(
    change: Action,
    change$: Observable<T>,
    done: (answer: T) => readonly Action[],
    ...failed: Action[]
  ): Promise<readonly Action[]> {
    return this.changes.make(change$, { change, refusedKey: 'wealth.my-finances.overview.draft.failed', done, failed });
  }
}
