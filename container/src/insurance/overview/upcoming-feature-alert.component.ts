/*
 * Shows a notice with two buttons, and both close it through `Overlays`. The one for closing does
 * nothing more, while the login also asks the store to open the partner's login and tracks the
 * click. The component holds no state, and its texts come from the `banText` pipe.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { TelemetryService } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitEmptyState, Overlays } from '@tx-q7700/kit';
import { BanTextPipe } from '../core/ban-text.pipe';
import { BancassuranceActions, BanTrackingEvent } from '../core/contract';

/** Says that the app can't show this insurance yet, and offers the partner's website instead. */
@Component({
  selector: 'ban-upcoming-feature-alert',
  imports: [BanTextPipe, KitButton, KitEmptyState],
  template: `
    <kit-empty-state
      [title]="'bancassurance.insuranceDetails.comingSoon.title' | banText"
      [subtitle]="'bancassurance.insuranceDetails.comingSoon.message' | banText"
    />
    <div class="buttons">
      <button type="button" kitButton attentionLevel="3" (click)="cancel()">
        {{ 'bancassurance.insuranceDetails.comingSoon.close' | banText }}
      </button>
      <button type="button" kitButton attentionLevel="1" (click)="login()">
        {{ 'bancassurance.insuranceDetails.comingSoon.ok' | banText }}
      </button>
    </div>
  `,
  styles: `
    .buttons {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(8rem, 1fr));
      gap: var(--kit-space-s);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UpcomingFeatureAlertComponent {
  private readonly overlays = inject(Overlays);
  private readonly store = inject(Store);
  private readonly telemetry = inject(TelemetryService);

  /**
   * Closes whatever overlay is on top, so this relies on the alert being the topmost one. The
   * returned promise is deliberately not awaited.
   */
  cancel(): void {
    void this.overlays.closeTopmost();
  }

  /**
   * The closing starts before the link action is dispatched, but nothing waits for it to finish.
   */
  login(): void {
    void this.overlays.closeTopmost();
    this.store.dispatch(BancassuranceActions.openLoginLink());
    this.telemetry.trackUserAction({ type: BanTrackingEvent.INSURANCE_PROVIDER_LOGIN });
  }
}
