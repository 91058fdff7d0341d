/*
 * Connects the splash page for new web customers to `createSplash`, which holds its state and
 * actions. The class adds the type to report, the telemetry events and the slides, which depend on
 * the bank.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { isBank51 } from '@tx-q7700/config';
import { KitButton, KitFooter, KitPage } from '@tx-q7700/kit';
import { ENVIRONMENT, NavigationType } from '../../../core/contract';
import type { SplashSlide } from '../onboarding-slide-data';
import { OnboardingTelemetryEvent } from '../onboarding-telemetry-event';
import { ONBOARDING_SLIDE_DATA } from '../slides';
import { createSplash } from './create-splash';
import { SplashMenuComponent } from './splash-menu.component';
import { SplashSlideImageComponent } from './splash-slide-image.component';

/** Shows new customers what they can do in the web bank. */
@Component({
  selector: 'tmq-new-user-onboarding-web-splash',
  imports: [KitButton, KitFooter, KitPage, SplashMenuComponent, SplashSlideImageComponent, TranslatePipe],
  templateUrl: './new-user-onboarding-web-splash.component.html',
  styleUrl: './splash.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewUserOnboardingWebSplashComponent {
  protected readonly splash = createSplash(NavigationType.NEWUSRONBW, slidesOfBank(), {
    enter: OnboardingTelemetryEvent.NEW_USER_ONBOARDING_SPLASH_ENTER_PAGE,
    change: OnboardingTelemetryEvent.NEW_USER_ONBOARDING_SPLASH_CHANGE_SLIDE_INDEX,
    dismiss: OnboardingTelemetryEvent.NEW_USER_ONBOARDING_SPLASH_DISMISS,
  });
}

/**
 * Bank 51 gets the investment slide in third place, where other banks show the advisor; the
 * remaining slides are the same. The slides are read with `inject`, so this must run in an
 * injection context, as it does within the field initializer above.
 */
function slidesOfBank(): readonly SplashSlide[] {
  const { newUserSplashSlides, newUserSplashSlidesQZ } = inject(ONBOARDING_SLIDE_DATA);
  return isBank51(inject(ENVIRONMENT).bank) ? newUserSplashSlidesQZ : newUserSplashSlides;
}
