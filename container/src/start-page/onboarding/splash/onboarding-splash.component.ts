/*
 * Connects the splash page for existing customers to `createSplash`, which reports the visit and
 * provides the state and actions. This class passes the type to report, three slides that don't
 * depend on the bank, and its own telemetry events.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitFooter, KitPage } from '@tx-q7700/kit';
import { NavigationType } from '../../../core/contract';
import { OnboardingTelemetryEvent } from '../onboarding-telemetry-event';
import { ONBOARDING_SLIDE_DATA } from '../slides';
import { createSplash } from './create-splash';
import { SplashMenuComponent } from './splash-menu.component';
import { SplashSlideImageComponent } from './splash-slide-image.component';

/** Introduces this web bank to customers of the old one, before their first visit. */
@Component({
  selector: 'tmq-onboarding-splash',
  imports: [KitButton, KitFooter, KitPage, SplashMenuComponent, SplashSlideImageComponent, TranslatePipe],
  templateUrl: './onboarding-splash.component.html',
  styleUrl: './splash.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OnboardingSplashComponent {
  /**
   * A field initializer is an injection context, which both this `inject` and those in
   * `createSplash` need.
   */
  protected readonly splash = createSplash(NavigationType.NETBANK, inject(ONBOARDING_SLIDE_DATA).splashSlides, {
    enter: OnboardingTelemetryEvent.ONBOARDING_SPLASH_ENTER_PAGE,
    change: OnboardingTelemetryEvent.ONBOARDING_SPLASH_CHANGE_SLIDE_INDEX,
    dismiss: OnboardingTelemetryEvent.ONBOARDING_SPLASH_DISMISS,
  });
}
