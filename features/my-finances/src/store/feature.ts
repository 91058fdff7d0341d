import { createReducer, on } from '@ngrx/store';
import {
  initialWealthState,
  type MyFinancesFeature,
  VISIBILITY_SLICE,
  VisibilityActions,
  type VisibilityState,
  WEALTH_SLICE,
} from '../contract';

export const store: MyFinancesFeature = {
  slices: {
    [WEALTH_SLICE]: createReducer(initialWealthState),
    [VISIBILITY_SLICE]: createReducer<VisibilityState>(
      {},
      on(VisibilityActions.visible, (_, { visible }) => ({ visible })),
    ),
  },
};
