import { createReducer, on } from '@ngrx/store';
import type { AppPart } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { VISIBILITY_SLICE, VisibilityActions, type VisibilityState, WEALTH_SLICE } from '../contract';
import { ConsentEffects } from './consent.effects';
import { DraftViewEffects } from './draft-view.effects';
import { GatewayEffects } from './gateway.effects';
import { wealthReducer } from './wealth.reducer';
import { WealthStateEffects } from './wealth-state.effects';

export const store: AppPart = {
  slices: {
    [WEALTH_SLICE]: wealthReducer,
    [VISIBILITY_SLICE]: createReducer<VisibilityState>(
      {},
      on(VisibilityActions.visible, (_, { visible }) => ({ visible })),
    ),
  },
  effects: [GatewayEffects, DraftViewEffects, ConsentEffects, WealthStateEffects],
};
