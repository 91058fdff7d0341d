import { inject } from '@angular/core';
import { TelemetryService } from '@tx-q7700/corvelle-sdk';
import { NavigationService } from '../../core';
import type { NavigationType } from '../../core/contract';

/**
 * Tells the bank that this customer has seen this type of onboarding. The page doesn't wait for it, and errors are only
 * logged.
 */
export function reportOnboardingSeen(type: NavigationType): void {
  const telemetry = inject(TelemetryService);
  inject(NavigationService)
    .updateNavigation(type, 'COMPLETED')
    .subscribe({ error: (error: unknown) => telemetry.trackError(error) });
}
