import { ChangeDetectionStrategy, Component } from '@angular/core';
import { NavigationType } from '../../../core/contract';
import { OnboardingTelemetryEvent } from '../onboarding-telemetry-event';
import { AppSplashComponent, createAppSplash } from './app-splash.component';
import { type OnboardingItem, OnboardingItemComponent } from './onboarding-item.component';

/** Shows existing customers where to find things in the phone's app. */
@Component({
  selector: 'tmq-mobile-onboarding',
  imports: [AppSplashComponent, OnboardingItemComponent],
  template: `
    <tmq-app-splash
      title="onboarding.mobile-onboarding.title"
      buttonText="onboarding.mobile-onboarding.button"
      [splash]="splash"
    >
      @for (item of items; track item.title) {
        <tmq-mobile-onboarding-item [onboardingItem]="item" />
      }
    </tmq-app-splash>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MobileOnboardingComponent {
  // Tablets report the same type, because the bank treats phones and tablets alike.
  protected readonly splash = createAppSplash(NavigationType.ONBOAPPMOB, {
    enter: OnboardingTelemetryEvent.MOBILE_ONBOARDING_ENTER_PAGE,
    leave: OnboardingTelemetryEvent.MOBILE_ONBOARDING_GO_TO_FRONT_PAGE,
  });
  protected readonly items: readonly OnboardingItem[] = [
    {
      icon: 'logo',
      title: 'onboarding.mobile-onboarding.accounts.title',
      subtitlePrefix: 'onboarding.mobile-onboarding.accounts.subtitlePrefix',
    },
    {
      icon: 'swap',
      title: 'onboarding.mobile-onboarding.transfer.title',
      subtitlePrefix: 'onboarding.mobile-onboarding.transfer.subtitlePrefix',
      inlineIcon: 'swap',
      subtitleSuffix: 'onboarding.mobile-onboarding.transfer.subtitleSuffix',
    },
    {
      icon: 'accounts-outline',
      title: 'onboarding.mobile-onboarding.show-accounts.title',
      subtitlePrefix: 'onboarding.mobile-onboarding.show-accounts.subtitlePrefix',
      inlineIcon: 'more',
      subtitleSuffix: 'onboarding.mobile-onboarding.show-accounts.subtitleSuffix',
    },
    {
      icon: 'payment-card',
      title: 'onboarding.mobile-onboarding.card.title',
      subtitlePrefix: 'onboarding.mobile-onboarding.card.subtitlePrefix',
    },
  ];
}
