/*
 * Shows four points about the app as a list, with one button below that leads to the front page.
 * What the button does and whether the device is a tablet come from the object that
 * createAppSplash returns; this component hands it the navigation type and the two telemetry
 * events to send. The button is written once as a template and placed in one of two spots, centred
 * in the page on a tablet and in the footer otherwise, so its label and click handler can't drift
 * apart.
 */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitFooter, KitPage } from '@tx-q7700/kit';
import { getNavigationState, NavigationType } from '../../../core/contract';
import { OnboardingTelemetryEvent } from '../onboarding-telemetry-event';
import { createAppSplash } from './create-app-splash';
import { type OnboardingItem, OnboardingItemComponent } from './onboarding-item.component';

/** Shows new customers what the phone's app can do. */
@Component({
  selector: 'tmq-new-user-onboarding-app-splash',
  imports: [KitButton, KitFooter, KitPage, NgTemplateOutlet, OnboardingItemComponent, TranslatePipe],
  styles: `
    [role='list'] {
      margin-top: var(--kit-space-s);
    }
  `,
  template: `
    <ng-template #button>
      <button kitButton size="lg" (click)="splash.goToFrontPage()">
        {{ 'new-user-onboarding-splash.app.button' | translate }}
      </button>
    </ng-template>
    <kit-page hideBackButton [title]="'new-user-onboarding-splash.app.title' | translate">
      <div role="list" class="kit-stack">
        @for (item of items; track item.title) {
          <tmq-new-user-onboarding-app-splash-item [onboardingItem]="item" />
        }
      </div>
      @if (splash.isTablet) {
        <div class="kit-center"><ng-container [ngTemplateOutlet]="button" /></div>
      } @else {
        <kit-footer><ng-container [ngTemplateOutlet]="button" /></kit-footer>
      }
    </kit-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NewUserOnboardingAppSplashComponent {
  /**
   * pendingType() calls inject(), which works here because field initializers run in an injection
   * context. Calling it later, from a click handler for instance, would throw.
   */
  protected readonly splash = createAppSplash(pendingType(), {
    enter: OnboardingTelemetryEvent.MOBILE_NEW_USER_ONBOARDING_ENTER_PAGE,
    leave: OnboardingTelemetryEvent.MOBILE_NEW_USER_ONBOARDING_GO_TO_FRONT_PAGE,
  });
  /**
   * These are translation keys, not texts. The template tracks the rows by title, so two items
   * must not share one.
   */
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

/**
 * Reads the navigation state once, so a later change of it doesn't alter the type already passed
 * on. Without a navigation state, pending is undefined, the comparison fails and the result is
 * NEWUSRONBM, as for a type other than NEWUSRONBT.
 */
function pendingType(): NavigationType {
  const pending = inject(Store).selectSignal(getNavigationState)()?.navigationType;
  return pending === NavigationType.NEWUSRONBT ? pending : NavigationType.NEWUSRONBM;
}
