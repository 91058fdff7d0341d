/*
 * Registers the clock component as the custom element `e2e-mf-clock`. The module names no
 * component to bootstrap, so Angular calls `ngDoBootstrap`, which passes the application's
 * injector on to the element.
 */
import { type ApplicationRef, type DoBootstrap, NgModule } from '@angular/core';
import { createCustomElement } from '@angular/elements';
import { BrowserModule } from '@angular/platform-browser';
import { provideRouter } from '@angular/router';
import { appModuleProviders } from '@tx-q7700/corvelle-sdk/micro-frontend';
import manifest from '../manifest.json';
import { ClockComponent } from './clock.component';

@NgModule({ imports: [BrowserModule], providers: [appModuleProviders(manifest), provideRouter([])] })
export class AppModule implements DoBootstrap {
  ngDoBootstrap({ injector }: ApplicationRef): void {
    customElements.define('e2e-mf-clock', createCustomElement(ClockComponent, { injector }));
  }
}
