import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { getNavigationState, NavigationType } from '../../../core/contract';
import { OnboardingTelemetryEvent } from '../onboarding-telemetry-event';
import { AppSplashComponent, createAppSplash } from './app-splash.component';
import { type OnboardingItem, OnboardingItemComponent } from './onboarding-item.component';

/** Shows new customers what the phone's app can do. */
@Component({
  selector: 'tmq-new-user-onboarding-app-splash',
  imports: [AppSplashComponent, OnboardingItemComponent],
  template: `
    <tmq-app-splash
      title="new-user-onboarding-splash.app.title"
      buttonText="new-user-onboarding-splash.app.button"
      [splash]="splash"
    >
      @for (item of items; track item.title) {
        <tmq-new-user-onboarding-app-splash-item [onboardingItem]="item" />
      }
    </tmq-app-splash>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewUserOnboardingAppSplashComponent {
  protected readonly splash = createAppSplash(pendingType(), {
    enter: OnboardingTelemetryEvent.MOBILE_NEW_USER_ONBOARDING_ENTER_PAGE,
    leave: OnboardingTelemetryEvent.MOBILE_NEW_USER_ONBOARDING_GO_TO_FRONT_PAGE,
  });
  protected readonly items: readonly OnboardingItem[] = [
    {
      icon: 'logo',
      title: 'new-user-onboarding-splash.overview.title',
      subtitlePrefix: 'new-user-onboarding-splash.overview.description',
    },
    {
      icon: 'swap',
      title: 'new-user-onboarding-splash.transfer.title',
      subtitlePrefix: 'new-user-onboarding-splash.transfer.description',
    },
    {
      icon: 'chat',
      title: 'new-user-onboarding-splash.advisor.title',
      subtitlePrefix: 'new-user-onboarding-splash.advisor.description',
    },
    {
      icon: 'mobile-desktop',
      customIcon: true,
      title: 'new-user-onboarding-splash.devices.title',
      subtitlePrefix: 'new-user-onboarding-splash.app.devices',
    },
  ];
}

function pendingType(): NavigationType {
  const pending = inject(Store).selectSignal(getNavigationState)()?.navigationType;
  return pending === NavigationType.NEWUSRONBT ? pending : NavigationType.NEWUSRONBM;
}
