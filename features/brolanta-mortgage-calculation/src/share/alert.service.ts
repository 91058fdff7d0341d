/*
 * Shows an alert through the overlays and turns the customer's answer into an observable, with
 * telemetry before and after. The alert opens when showAlert is called, not when the result is
 * subscribed to.
 */
import { inject, Injectable } from '@angular/core';
import { TelemetryService } from '@tx-q7700/corvelle-sdk';
import { Overlays } from '@tx-q7700/kit';
import { from, type Observable } from 'rxjs';

export interface AlertButton {
  readonly text: string;
  readonly action?: () => void;
}

interface AlertOptions {
  readonly telemetryId: string | number;
  readonly title: string;
  readonly message: string;
  readonly okButton: AlertButton;
  readonly cancelButton?: AlertButton;
}

/** Shows alerts, and reports them and the customer's answers to telemetry. */
@Injectable({ providedIn: 'root' })
export class AlertService {
  private readonly overlays = inject(Overlays);
  private readonly telemetry = inject(TelemetryService);

  /** Runs the action of the pressed button. Then emits whether it was `okButton`. */
  showAlert({ telemetryId, title, message, okButton, cancelButton }: AlertOptions): Observable<boolean> {
    const id = String(telemetryId);
    this.telemetry.trackEvent({ type: 'rkp_alert_shown', id });
    const answer = this.overlays.showAlert({ title, message, okBtn: okButton.text, cancelBtn: cancelButton?.text });
    // The promise runs once whatever the number of subscribers, so the answer is reported and the
    // action is run even if nobody subscribes.
    return from(
      answer.then((isOk) => {
        this.telemetry.trackUserAction({ type: isOk ? 'rkp_alert_ok_clicked' : 'rkp_alert_cancel_clicked', id });
        // Without a cancelButton or an action, a press does nothing more than emit the answer.
        (isOk ? okButton : cancelButton)?.action?.();
        return isOk;
      }),
    );
  }
}
