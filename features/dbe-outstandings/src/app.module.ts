import { type DoBootstrap, NgModule } from '@angular/core';
import { BrowserModule } from '@angular/platform-browser';
import { provideRouter } from '@angular/router';
import { appModuleProviders } from '@tx-q7700/corvelle-sdk/legacy-sdk';
import manifest from '../manifest.json';

/** This application shows nothing yet. It is built with the oldest SDK that is still in use. */
@NgModule({ imports: [BrowserModule], providers: [appModuleProviders(manifest), provideRouter([])] })
export class AppModule implements DoBootstrap {
  // eslint-disable-next-line @angular-eslint/no-empty-lifecycle-method -- it has no element yet
  ngDoBootstrap(): void {}
}
