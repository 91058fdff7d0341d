import { ErrorHandler, type ModuleWithProviders, NgModule } from '@angular/core';
import { provideEffects } from '@ngrx/effects';
import { ErrorActionEffects } from './error-action.effects';
import { GlobalErrorHandler } from './global-error-handler';

@NgModule()
export class ErrorHandlingModule {
  static forRoot(): ModuleWithProviders<ErrorHandlingModule> {
    return {
      ngModule: ErrorHandlingModule,
      providers: [{ provide: ErrorHandler, useExisting: GlobalErrorHandler }, provideEffects(ErrorActionEffects)],
    };
  }
}
