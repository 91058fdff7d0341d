import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { PressService } from '@tx-q7700/corvelle-sdk';
import { Overlays } from '@tx-q7700/kit';
import { exhaustMap, filter, map } from 'rxjs';
import { FeatureHintActions, FeatureHintId } from '../../../start-page/contract';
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

/** Shows a hint and remembers that the customer has seen it. */
@Injectable()
export class TransactionFeatureHintsEffects {
  private readonly actions$ = inject(Actions);
  private readonly overlays = inject(Overlays);
  private readonly presses = inject(PressService);

  readonly show$ = createEffect(() =>
    this.actions$.pipe(
      ofType(...Object.values(Hints)),
      exhaustMap(async ({ type }) => {
        const hint = hints[type];
        // If the hint can't be loaded, it is shown another time.
        const component = await this.presses.unlessCustomerLeft(hint.load()).catch(() => undefined);
        if (!component) return undefined;
        await this.overlays.showModal({ component, flavor: 'compact' }).presented;
        return hint.id;
      }),
      filter((featureHintId) => featureHintId !== undefined),
      map((featureHintId) => FeatureHintActions.markFeatureHintShown({ featureHintId })),
    ),
  );
}
