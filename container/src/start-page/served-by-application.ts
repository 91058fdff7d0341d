import { inject } from '@angular/core';
import { MICRO_FRONTENDS } from '../core/contract';

/** Whether this release includes the feature application. Without it, don't offer what only this application can do. */
export const hasApplication = (packageName: string): boolean =>
  inject(MICRO_FRONTENDS).some((application) => application.packageName === `@tx-q7700/${packageName}`);
