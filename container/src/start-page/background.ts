/*
 * Collects the providers that the start page needs: the dashboard module, the state of the feature
 * hints with two classes of effects, and the adviser's own bundle.
 */
import { importProvidersFrom } from '@angular/core';
import { provideEffects } from '@ngrx/effects';
import { provideState } from '@ngrx/store';
import type { Background } from '../core/contract';
import { adviser } from './adviser/background';
import { featureHintsKey } from './contract';
import { DashboardModule } from './dashboard/dashboard.module';
import { FirstRequestsEffects } from './first-requests.effects';
import { FeatureHintEffects, featureHintsReducer } from './feature-hints/feature-hints.store';

/**
 * The dashboard's state and effects aren't listed here, because DashboardModule provides them
 * itself.
 */
const overview: Background = {
  providers: [
    importProvidersFrom(DashboardModule),
    provideState(featureHintsKey, featureHintsReducer),
    provideEffects(FirstRequestsEffects, FeatureHintEffects),
  ],
};

export const startPage: readonly Background[] = [overview, adviser];
