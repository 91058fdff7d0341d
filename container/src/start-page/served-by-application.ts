import { inject } from '@angular/core';
import { MICRO_FRONTENDS } from '../core/contract';

/** Whether this release holds the feature application; what only it can do is not offered without it. */
export const hasApplication = (packageName: string): boolean =>
  inject(MICRO_FRONTENDS).some((application) => application.packageName === `@tx-q7700/${packageName}`);
