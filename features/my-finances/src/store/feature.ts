import { createReducer, on } from '@ngrx/store';
import {
  type MyFinancesFeature,
  VISIBILITY_SLICE,
  VisibilityActions,
  type VisibilityState,
  WEALTH_SLICE,
} from '../contract';
import { ConsentEffects } from './consent.effects';
import { DraftViewEffects } from './draft-view.effects';
import { GatewayEffects } from './gateway.effects';
import { wealthReducer } from './wealth.reducer';
import { WealthStateEffects } from './wealth-state.effects';

export const store: MyFinancesFeature = {
  slices: {
    [WEALTH_SLICE]: wealthReducer,
    [VISIBILITY_SLICE]: createReducer<VisibilityState>(
      {},
      on(VisibilityActions.visible, (_, { visible }) => ({ visible })),
    ),
  },
  effects: [GatewayEffects, DraftViewEffects, ConsentEffects, WealthStateEffects],
};
