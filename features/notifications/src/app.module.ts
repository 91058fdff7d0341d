import { type ApplicationRef, type DoBootstrap, inject, NgModule } from '@angular/core';
import { BrowserModule } from '@angular/platform-browser';
import { provideRouter } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { provideStore } from '@ngrx/store';
import { ApiRegistrationService } from '@tx-q7700/corvelle-sdk';
import { NOTIFICATION_API, NOTIFICATION_MIGRATION_API } from '@tx-q7700/corvelle-sdk/host-apis';
import {
  appModuleProviders,
  defineElements,
  MicroFrontendRootComponent,
  provideMockHandlers,
} from '@tx-q7700/corvelle-sdk/micro-frontend';
import manifest from '../manifest.json';
import { NotificationMigrationApiService } from './migration/notification-migration-api.service';
import { PushRegistrationService } from './push/push-registration.service';
import { NotificationSettingsSummaryComponent } from './screens/notification-settings-summary.component';
import { NotificationSettingsComponent } from './screens/notification-settings.component';
import { NotificationSettingsEffects } from './settings/notification-settings.effects';
import { notificationSettingsReducer } from './settings/notification-settings.store';

@NgModule({
  imports: [BrowserModule],
  providers: [
    appModuleProviders(manifest, { danishFallback: true }),
    provideMockHandlers(() => import('./mock')),
    provideRouter([
      { path: '', component: NotificationSettingsComponent },
      { path: ':key', component: NotificationSettingsSummaryComponent },
      { path: '**', redirectTo: '' },
    ]),
    provideStore({ notificationSettings: notificationSettingsReducer }),
    provideEffects(NotificationSettingsEffects),
  ],
})
export class AppModule implements DoBootstrap {
  constructor() {
    const apis = inject(ApiRegistrationService);
    apis.registerApi(NOTIFICATION_MIGRATION_API, inject(NotificationMigrationApiService));
    apis.registerApi(NOTIFICATION_API, inject(PushRegistrationService));
  }

  ngDoBootstrap({ injector }: ApplicationRef): void {
    defineElements(injector, { 'cx1-mf-notifications': MicroFrontendRootComponent });
  }
}
