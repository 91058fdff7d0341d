import { inject } from '@angular/core';
import { Router } from '@angular/router';
import { Store } from '@ngrx/store';
import type { Feature } from '../../core/contract';
import { AuthSelectors } from '../../session/contract';

/** Outside the shell, whose guard sends the customer here; whoever is not logged in goes through the app's door. */
export const purposeAndExtent: Feature = {
  outerRoutes: [
    {
      path: 'enrollment/purpose-and-extent',
      canActivate: [
        () => inject(Store).selectSignal(AuthSelectors.getIsAuthenticated)() || inject(Router).parseUrl('/tmq'),
      ],
      loadComponent: () => import('./purpose-and-extent-page.component').then((m) => m.PurposeAndExtentPageComponent),
    },
  ],
};
