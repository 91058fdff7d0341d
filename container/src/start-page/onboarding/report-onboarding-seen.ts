import { inject } from '@angular/core';
import { TelemetryService } from '@tx-q7700/corvelle-sdk';
import { NavigationService } from '../../core';
import type { NavigationType } from '../../core/contract';

/** Tells the bank that this customer needs no further onboarding of the type. The page neither waits nor fails with it. */
export function reportOnboardingSeen(type: NavigationType): void {
  const telemetry = inject(TelemetryService);
  inject(NavigationService)
    .updateNavigation(type, 'COMPLETED')
    .subscribe({ error: (error: unknown) => telemetry.trackError(error) });
}
