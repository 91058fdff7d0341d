/*
 * Registers the flow's reducer and effects as one app part. `useExisting` makes `PROFILING_MODALS`
 * an alias, so both tokens give the same `ProfilingModalService` instance.
 */
import type { AppPart } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { FLOW_SLICE, PROFILING_MODALS } from '../contract';
import { FlowEffects } from './flow.effects';
import { flowReducer } from './flow.reducer';
import { ProfilingModalService } from './profiling-modal.service';

export const engine: AppPart = {
  slices: { [FLOW_SLICE]: flowReducer },
  effects: [FlowEffects],
  providers: [{ provide: PROFILING_MODALS, useExisting: ProfilingModalService }],
};
