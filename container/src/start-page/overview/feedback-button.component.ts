/*
 * Shows a button that opens the contact form for feedback. A click passes through three steps in a
 * fixed order: the check of the feature's status, the telemetry event, and the request for the API
 * that opens the form.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ApiAcquisitionService, OpsTogglingService, PressService, TelemetryService } from '@tx-q7700/corvelle-sdk';
import { CORRESPONDENCE_MODAL_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { KitButton, KitIcon } from '@tx-q7700/kit';
import { firstValueFrom } from 'rxjs';
import { FeatureKeys } from '../../core/contract';

@Component({
  selector: 'tmq-feedback-button',
  imports: [KitButton, KitIcon, TranslatePipe],
  template: `
    <button kitButton attentionLevel="3" size="sm" (click)="openFeedbackModal()">
      <kit-icon name="feedback" /> {{ 'overview.feedback-button.text' | translate }}
    </button>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FeedbackButtonComponent {
  private readonly apis = inject(ApiAcquisitionService);
  private readonly opsToggles = inject(OpsTogglingService);
  private readonly presses = inject(PressService);
  private readonly telemetry = inject(TelemetryService);

  protected async openFeedbackModal(): Promise<void> {
    // Takes the first answer only, so a status that changes later doesn't affect this click.
    const { blocking } = await firstValueFrom(this.opsToggles.checkWithModal({ featureKey: FeatureKeys.Feedback }));
    // Leaves before the tracking, so a blocked click isn't counted.
    if (blocking) return;
    this.telemetry.trackUserAction({ type: 'cx1_feedback_clicked' });
    // The result can be undefined, and then no form opens although the click has been tracked.
    const messages = await this.presses.unlessCustomerLeft(this.apis.getApi(CORRESPONDENCE_MODAL_API));
    await messages?.openContactFormModal({ type: 'FEEDBACK' });
  }
}
