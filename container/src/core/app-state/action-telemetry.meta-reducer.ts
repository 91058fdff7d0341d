import type { Injector } from '@angular/core';
import type { MetaReducer } from '@ngrx/store';
import { ContainerTelemetryStrategy } from '../telemetry/contract';

/** Reports the type of every action after it was handled, except those of the store library. */
export function actionTelemetryMetaReducer(injector: Injector): MetaReducer {
  let telemetry: ContainerTelemetryStrategy;
  return (reducer) => (state, action) => {
    if (!action.type.includes('@ngrx'))
      setTimeout(() => (telemetry ??= injector.get(ContainerTelemetryStrategy)).trackStoreAction(action.type));
    return reducer(state, action);
  };
}
