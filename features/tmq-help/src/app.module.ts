import { type ApplicationRef, type DoBootstrap, NgModule } from '@angular/core';
import { BrowserModule } from '@angular/platform-browser';
import { provideRouter } from '@angular/router';
import {
  appModuleProviders,
  defineElements,
  MicroFrontendRootComponent,
  provideMockHandlers,
} from '@tx-q7700/corvelle-sdk/micro-frontend';
import manifest from '../manifest.json';
import { HelpPage } from './help.page';

@NgModule({
  imports: [BrowserModule],
  providers: [
    appModuleProviders(manifest),
    provideMockHandlers(() => import('./mock')),
    provideRouter([{ path: '', pathMatch: 'full', component: HelpPage }]),
  ],
})
export class AppModule implements DoBootstrap {
  ngDoBootstrap({ injector }: ApplicationRef): void {
    defineElements(injector, { 'cx1-mf-tmq-help': MicroFrontendRootComponent });
  }
}
