/*
 * Shows the result of an accepted payment and offers its details in a modal. The payment is read
 * from the flow's state once, on creation, so it must have been produced before this step opens.
 * The finish event and the close button both leave the step forward.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TelemetryService } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitOutcome, Overlays } from '@tx-q7700/kit';
import { of } from 'rxjs';
import { PAYMENT, STEP_CONTROLLER } from '../contract';
import { PaymentSummaryComponent } from './payment-summary.component';
import { ReceiptService } from './receipt.service';

/** Confirms that the payment has been accepted. */
@Component({
  selector: 'app-receipt',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitButton, KitOutcome, TranslatePipe],
  template: `
    <kit-outcome
      outcome="done"
      data-testid="receipt-empty-state"
      [title]="'create-payment.views.receipt.empty-state.title' | translate"
      [happened]="happened"
      (finish)="controller.exit('FORWARD')"
    >
      <button kitButton size="lg" attentionLevel="3" data-testid="button-view-summary" (click)="openReceiptModal()">
        {{ 'create-payment.views.receipt.details-button' | translate }}
      </button>
    </kit-outcome>
  `,
})
export class ReceiptComponent {
  protected readonly controller = inject(STEP_CONTROLLER);
  private readonly overlays = inject(Overlays);
  private readonly telemetry = inject(TelemetryService);
  private readonly payment = this.controller.getState(PAYMENT);
  /**
   * Translated once, on creation. It needs `payment`, and that needs `controller`, so the order of
   * these fields matters.
   */
  protected readonly happened = inject(ReceiptService).describePayment(this.payment);

  constructor() {
    // The payment is done by now: closing the receipt completes the flow instead of cancelling it.
    this.controller.onCloseClicked(() => this.controller.exit('FORWARD'));
  }

  protected openReceiptModal(): void {
    this.telemetry.trackUserAction({ type: 'ipf_receipt_open_modal_event' });
    // The modal expects a stream. `of` emits the payment already held here and completes, so
    // nothing is read again.
    this.overlays.showModal({ component: PaymentSummaryComponent, componentProps: { payment$: of(this.payment) } });
  }
}
