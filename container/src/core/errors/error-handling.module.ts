import { ErrorHandler, type ModuleWithProviders, NgModule } from '@angular/core';
import {
  defaultEffectsErrorHandler,
  EFFECTS_ERROR_HANDLER,
  type EffectsErrorHandler,
  provideEffects,
} from '@ngrx/effects';
import { isNotLoaded } from '@tx-q7700/corvelle-sdk';
import { of, retry, throwError } from 'rxjs';
import { ErrorActionEffects } from './error-action.effects';
import { GlobalErrorHandler } from './global-error-handler';

/**
 * After some errors the library stops all effects. Errors from failed imports don't count, because the customer may try
 * again as often as he likes.
 */
const resumeAfterFailedImport: EffectsErrorHandler = (effect$, errors) => {
  const delay = (error: unknown) => {
    if (!isNotLoaded(error)) return throwError(() => error);
    errors?.handleError(error);
    return of(true);
  };
  return defaultEffectsErrorHandler(effect$.pipe(retry({ delay })), errors);
};

@NgModule()
export class ErrorHandlingModule {
  static forRoot(): ModuleWithProviders<ErrorHandlingModule> {
    return {
      ngModule: ErrorHandlingModule,
      providers: [
        { provide: ErrorHandler, useExisting: GlobalErrorHandler },
        { provide: EFFECTS_ERROR_HANDLER, useValue: resumeAfterFailedImport },
        provideEffects(ErrorActionEffects),
      ],
    };
  }
}
