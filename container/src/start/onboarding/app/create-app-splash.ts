/*
 * Reports a splash page as seen, tracks its opening and returns what the page needs to draw itself
 * and to leave. It calls inject, so it has to run in an injection context, such as a component's
 * field initialiser.
 */
import { inject } from '@angular/core';
import { Platform } from '@ionic/angular';
import { Store } from '@ngrx/store';
import { TelemetryService } from '@tx-q7700/corvelle-sdk';
import type { NavigationType } from '../../../core/contract';
import { LoginPageActions } from '../../../session/contract';
import type { OnboardingTelemetryEvent } from '../onboarding-telemetry-event';
import { reportOnboardingSeen } from '../report-onboarding-seen';

interface AppSplashEvents {
  readonly enter: OnboardingTelemetryEvent;
  readonly leave: OnboardingTelemetryEvent;
}

/** What the first pages of existing and of new customers in the phone's app have in common. */
export function createAppSplash(type: NavigationType, events: AppSplashEvents) {
  const store = inject(Store);
  const telemetry = inject(TelemetryService);

  reportOnboardingSeen(type);
  telemetry.trackUserAction({ type: events.enter });
  return {
    isTablet: inject(Platform).is('tablet'),
    goToFrontPage(): void {
      // Comes before the dispatch, because that asks for a window reload.
      telemetry.trackUserAction({ type: events.leave });
      store.dispatch(LoginPageActions.navigateToFrontpage({ windowReload: true }));
    },
  };
}
