/*
 * Bundles the adviser's state, its effects and the module whose constructor registers the modal
 * API, so that the start page can add them as one entry.
 */
import { importProvidersFrom } from '@angular/core';
import { provideEffects } from '@ngrx/effects';
import { provideState } from '@ngrx/store';
import type { Background } from '../../core/contract';
import { AdvisorModalModule } from './advisor-modal';
import { AdvisorEffects, advisorReducer } from './advisor.store';
import { advisorKey } from './contract';

export const adviser: Background = {
  providers: [
    provideState(advisorKey, advisorReducer),
    provideEffects(AdvisorEffects),
    importProvidersFrom(AdvisorModalModule),
  ],
};
