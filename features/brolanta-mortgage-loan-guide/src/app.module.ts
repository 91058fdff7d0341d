/*
 * Starts Angular without a root component: the module bootstraps nothing itself but hands its
 * injector to defineElements, which connects the tag app-loan-guide with the component.
 */
import { type ApplicationRef, type DoBootstrap, NgModule } from '@angular/core';
import { BrowserModule } from '@angular/platform-browser';
import { provideRouter } from '@angular/router';
import { appModuleProviders, defineElements } from '@tx-q7700/corvelle-sdk/micro-frontend';
import manifest from '../manifest.json';
import { LoanGuideComponent } from './loan-guide.component';

@NgModule({
  imports: [BrowserModule],
  providers: [appModuleProviders(manifest), provideRouter([])],
})
export class AppModule implements DoBootstrap {
  /**
   * Angular calls this hook because the module has no bootstrap list.
   */
  ngDoBootstrap({ injector }: ApplicationRef): void {
    defineElements(injector, { 'app-loan-guide': LoanGuideComponent });
  }
}
