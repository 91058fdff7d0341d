/*
 * Defines the inbox feature as one lazily loaded page and serves the stores of the badge numbers
 * and the hint status to the container.
 */
import { BEACON_API, FEATURE_HINT_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { type ContactFeature, serve } from '../feature';
import { BeaconStore } from './beacon.store';
import { FeatureHintStore } from './feature-hint.store';

export const inbox: ContactFeature = {
  routes: [
    { path: '', pathMatch: 'full', loadComponent: () => import('./inbox.component').then((m) => m.InboxComponent) },
  ],
  apis: [serve(BEACON_API, BeaconStore), serve(FEATURE_HINT_API, FeatureHintStore)],
};
