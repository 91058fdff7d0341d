import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Overlays } from '@tx-q7700/kit';
import { exhaustMap, map } from 'rxjs';
import { FeatureHintActions, FeatureHintId } from '../../../start/contract';
import { TransactionFeatureHintActions as Hints } from '../../contract';

const load = () => import('./transaction-feature-hints.component');
const hints = {
  [Hints.showRotateDeviceFeatureHint.type]: {
    id: FeatureHintId.RotateDevice,
    load: () => load().then((m) => m.RotateDeviceFeatureHintComponent),
  },
  [Hints.showUncertainCategoryFeatureHint.type]: {
    id: FeatureHintId.UncertainCategory,
    load: () => load().then((m) => m.UncertainCategoryFeatureHintComponent),
  },
  [Hints.showEditListViewFeatureHint.type]: {
    id: FeatureHintId.EditViewSettings,
    load: () => load().then((m) => m.TransactionListEditViewFeatureHintComponent),
  },
  [Hints.showMultiSelectTransactionListFeatureHint.type]: {
    id: FeatureHintId.MultiSelectTransactionList,
    load: () => load().then((m) => m.MultiselectFeatureHintComponent),
  },
  [Hints.showMultiSelectCategoryDetailsFeatureHint.type]: {
    id: FeatureHintId.MultiSelectCategoryDetails,
    load: () => load().then((m) => m.MultiselectFeatureHintComponent),
  },
  [Hints.showSwipeBalanceToggleFeatureHint.type]: {
    id: FeatureHintId.SwipeToBalanced,
    load: () => load().then((m) => m.SwipeBalanceToggleFeatureHintComponent),
  },
} as const;

/** Shows a hint that is due, and has it remembered as seen. */
@Injectable()
export class TransactionFeatureHintsEffects {
  private readonly actions$ = inject(Actions);
  private readonly overlays = inject(Overlays);

  readonly show$ = createEffect(() =>
    this.actions$.pipe(
      ofType(...Object.values(Hints)),
      exhaustMap(async ({ type }) => {
        const hint = hints[type];
        const component = await hint.load();
        await this.overlays.showModal({ component, flavor: 'compact' }).presented;
        return hint.id;
      }),
      map((featureHintId) => FeatureHintActions.markFeatureHintShown({ featureHintId })),
    ),
  );
}
