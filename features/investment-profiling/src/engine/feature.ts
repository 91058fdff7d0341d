import { FLOW_SLICE, PROFILING_MODALS, type ProfilingFeature } from '../contract';
import { FlowEffects } from './flow.effects';
import { flowReducer } from './flow.reducer';
import { ProfilingModalService } from './profiling-modal.service';

export const engine: ProfilingFeature = {
  slices: { [FLOW_SLICE]: flowReducer },
  effects: [FlowEffects],
  providers: [{ provide: PROFILING_MODALS, useExisting: ProfilingModalService }],
};
