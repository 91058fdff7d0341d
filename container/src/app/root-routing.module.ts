import { inject, NgModule } from '@angular/core';
import {
  provideRouter,
  Router,
  withComponentInputBinding,
  withNavigationErrorHandler,
  withRouterConfig,
} from '@angular/router';
import { Platform } from '@ionic/angular';
import { offerToTryAgain } from '../host';
import { FEATURES } from './features';
import { phoneRoutes, webRoutes } from './routes';

@NgModule({
  providers: [
    provideRouter(
      [],
      withComponentInputBinding(),
      withNavigationErrorHandler(offerToTryAgain),
      // If a guard refuses "back", the history is restored. Otherwise the next "back" would leave the app without a
      // question.
      withRouterConfig({ onSameUrlNavigation: 'reload', canceledNavigationResolution: 'computed' }),
    ),
  ],
})
export class RootRoutingModule {
  constructor() {
    const features = inject(FEATURES);
    inject(Router).resetConfig(inject(Platform).is('hybrid') ? phoneRoutes(features) : webRoutes(features));
  }
}
