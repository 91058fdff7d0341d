import type { Feature } from '../../core/contract';
import { requireSession } from '../../session/contract';

/** The guard of the shell sends the customer to this page. */
export const purposeAndExtent: Feature = {
  outerRoutes: [
    {
      path: 'enrollment/purpose-and-extent',
      canActivate: [requireSession],
      loadComponent: () => import('./purpose-and-extent-page.component').then((m) => m.PurposeAndExtentPageComponent),
    },
  ],
};
