import { importProvidersFrom } from '@angular/core';
import type { Feature } from '../core/contract';
import { ContainerSdkModule } from './container-sdk.module';

/**
 * The feature applications. With each comes a line in these lists, as far as it has pages: its route by `featureRoute`,
 * its row in the menu, and its navigation ids, whose address inside the application is made by `featureAddress`.
 */
export const host: Feature = {
  outerRoutes: [
    {
      path: 'feature-unavailable',
      loadComponent: () =>
        import('./feature-unavailable-page.component').then((m) => m.FeatureUnavailablePageComponent),
    },
  ],
  providers: [ContainerSdkModule.rootProviders(), importProvidersFrom(ContainerSdkModule)].flat(),
};
