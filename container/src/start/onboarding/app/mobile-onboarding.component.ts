/*
 * Lists a few hints and offers one button that leads to the front page. The reports and the
 * navigation come from createAppSplash, which runs while the component is being created, so
 * opening the page is enough to send the enter event. The button is written once as a template and
 * placed by device: in the page below the list on tablets, in the footer otherwise. The page hides
 * its back button, which leaves this one as the way on.
 */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitFooter, KitPage } from '@tx-q7700/kit';
import { NavigationType } from '../../../core/contract';
import { OnboardingTelemetryEvent } from '../onboarding-telemetry-event';
import { createAppSplash } from './create-app-splash';
import { type OnboardingItem, OnboardingItemComponent } from './onboarding-item.component';

/** Shows existing customers where things are in the phone's app. */
@Component({
  selector: 'tmq-mobile-onboarding',
  imports: [KitButton, KitFooter, KitPage, NgTemplateOutlet, OnboardingItemComponent, TranslatePipe],
  styles: `
    [role='list'] {
      margin-top: var(--kit-space-s);
    }
  `,
  template: `
    <ng-template #button>
      <button kitButton size="lg" (click)="splash.goToFrontPage()">
        {{ 'onboarding.mobile-onboarding.button' | translate }}
      </button>
    </ng-template>
    <kit-page hideBackButton [title]="'onboarding.mobile-onboarding.title' | translate">
      <div role="list" class="kit-stack">
        @for (item of items; track item.title) {
          <tmq-mobile-onboarding-item [onboardingItem]="item" />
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
export class MobileOnboardingComponent {
  // Tablets report the same type: the bank takes both for one.
  protected readonly splash = createAppSplash(NavigationType.ONBOAPPMOB, {
    enter: OnboardingTelemetryEvent.MOBILE_ONBOARDING_ENTER_PAGE,
    leave: OnboardingTelemetryEvent.MOBILE_ONBOARDING_GO_TO_FRONT_PAGE,
  });
  /**
   * The order here is the order on the page. Rows are tracked by title, so no two items may share
   * one. The texts are translation keys, not words to be shown. An item with an inlineIcon has a
   * suffix as well as a prefix; the others have a prefix alone.
   */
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
