import { MICRO_FRONTEND_ELEMENT_API } from '@tx-q7700/corvelle-sdk';
import type { Feature } from '../core/contract';
import { MicroFrontendContainerService } from './container.service';

/** The feature applications: a line comes with each. */
export const host: Feature = {
  outerRoutes: [
    {
      path: 'feature-unavailable',
      loadComponent: () =>
        import('./feature-unavailable-page.component').then((m) => m.FeatureUnavailablePageComponent),
    },
  ],
  providers: [{ provide: MICRO_FRONTEND_ELEMENT_API, useExisting: MicroFrontendContainerService }],
};
