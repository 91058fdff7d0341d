import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { Platform } from '@ionic/angular';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { TelemetryService } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitFooter, KitPage } from '@tx-q7700/kit';
import type { NavigationType } from '../../../core/contract';
import { LoginPageActions } from '../../../session/contract';
import type { OnboardingTelemetryEvent } from '../onboarding-telemetry-event';
import { reportOnboardingSeen } from '../report-onboarding-seen';

interface AppSplashEvents {
  readonly enter: OnboardingTelemetryEvent;
  readonly leave: OnboardingTelemetryEvent;
}

/**
 * For the first page that existing or new customers see. Reports to the bank and to telemetry that the page was shown.
 */
export function createAppSplash(type: NavigationType, events: AppSplashEvents) {
  const store = inject(Store);
  const telemetry = inject(TelemetryService);

  reportOnboardingSeen(type);
  telemetry.trackUserAction({ type: events.enter });
  return {
    isTablet: inject(Platform).is('tablet'),
    goToFrontPage(): void {
      telemetry.trackUserAction({ type: events.leave });
      store.dispatch(LoginPageActions.navigateToFrontpage({ windowReload: true }));
    },
  };
}

/** The frame of the first page in the phone's app. The list in it is the content. */
@Component({
  selector: 'tmq-app-splash',
  imports: [KitButton, KitFooter, KitPage, NgTemplateOutlet, TranslatePipe],
  styles: `
    :host {
      display: contents;
    }
    [role='list'] {
      margin-top: var(--kit-space-s);
    }
  `,
  template: `
    <ng-template #button>
      <button kitButton size="lg" (click)="splash().goToFrontPage()">{{ buttonText() | translate }}</button>
    </ng-template>
    <kit-page hideBackButton [title]="title() | translate">
      <div role="list" class="kit-stack"><ng-content /></div>
      @if (splash().isTablet) {
        <div class="kit-center"><ng-container [ngTemplateOutlet]="button" /></div>
      } @else {
        <kit-footer><ng-container [ngTemplateOutlet]="button" /></kit-footer>
      }
    </kit-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AppSplashComponent {
  readonly splash = input.required<ReturnType<typeof createAppSplash>>();
  /** Translation keys. */
  readonly title = input.required<string>();
  readonly buttonText = input.required<string>();
}
