/*
 * Reports a splash page as seen and tracks its opening as soon as it is constructed. A subclass
 * passes its type and its two telemetry events to the constructor, and its button can leave
 * through the one method here.
 */
import { Directive, inject } from '@angular/core';
import { Platform } from '@ionic/angular';
import { Store } from '@ngrx/store';
import { TelemetryService } from '@tx-q7700/corvelle-sdk';
import type { NavigationType } from '../../../core/contract';
import { LoginPageActions } from '../../../session/contract';
import type { OnboardingTelemetryEvent } from '../onboarding-telemetry-event';
import { reportOnboardingSeen } from '../report-onboarding-seen';

/** What the first pages of existing and of new customers in the phone's app have in common. */
@Directive()
export abstract class AppSplashPage {
  private readonly store = inject(Store);
  private readonly telemetry = inject(TelemetryService);
  protected readonly isTablet = inject(Platform).is('tablet');

  constructor(
    type: NavigationType,
    enterEvent: OnboardingTelemetryEvent,
    private readonly leaveEvent: OnboardingTelemetryEvent,
  ) {
    // Field initialisers run before this body, so telemetry is ready.
    reportOnboardingSeen(type);
    this.telemetry.trackUserAction({ type: enterEvent });
  }

  protected goToFrontPage(): void {
    // Tracked first, because the next action asks for a window reload.
    this.telemetry.trackUserAction({ type: this.leaveEvent });
    this.store.dispatch(LoginPageActions.navigateToFrontpage({ windowReload: true }));
  }
}
