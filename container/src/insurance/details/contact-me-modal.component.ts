/*
 * Loads the customer when the modal opens, sends the lead from the form, and exposes the state of
 * both to the template. Customer and lead live in the store, so they outlast the modal and have to
 * be cleared by it. That happens for the lead on opening and closing, and for the customer on
 * closing.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Store } from '@ngrx/store';
import { isRefused, TelemetryService } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitFailed, KitLoading, KitOutcome, KitTitle, ModalRef } from '@tx-q7700/kit';
import { BanTextPipe } from '../core/ban-text.pipe';
import { BancassuranceActions, BancassuranceSelectors, BanTrackingEvent, type Lead } from '../core/contract';
import { ContactMeFormComponent } from './contact-me-form.component';

/**
 * Modal that asks the insurance partner to call the customer, and shows the outcome. The customer has already
 * consented.
 */
@Component({
  selector: 'ban-contact-me-modal',
  imports: [BanTextPipe, ContactMeFormComponent, KitButton, KitFailed, KitLoading, KitOutcome, KitTitle, TranslatePipe],
  templateUrl: './contact-me-modal.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContactMeModalComponent {
  private readonly modal = inject(ModalRef);
  private readonly store = inject(Store);
  private readonly telemetry = inject(TelemetryService);

  protected readonly customer = this.store.selectSignal(BancassuranceSelectors.customer);
  protected readonly lead = this.store.selectSignal(BancassuranceSelectors.lead);

  protected readonly isRefused = isRefused;

  constructor() {
    // Without this, the outcome of an earlier lead could be shown instead of the form.
    this.clearLead();
    this.loadCustomer();
    // Removes the customer's personal details from the store, however the modal is closed.
    inject(DestroyRef).onDestroy(() => {
      this.clearLead();
      this.store.dispatch(BancassuranceActions.clearCustomer());
    });
  }

  protected loadCustomer(): void {
    this.store.dispatch(BancassuranceActions.loadCustomer());
  }

  /**
   * Counts the attempt, not the success. `ContactEffects` tracks a failure separately.
   */
  protected sendLead(lead: Lead): void {
    this.store.dispatch(BancassuranceActions.sendLead({ lead }));
    this.telemetry.trackUserAction({ type: BanTrackingEvent.SEND_LEAD });
  }

  /** Keeps a pending lead, so that the customer can't send another one if he opens the modal again. */
  private clearLead(): void {
    // The lead is still loading if the modal is closed before the answer, and then its state stays
    // in the store.
    if (!this.lead().isLoading) this.store.dispatch(BancassuranceActions.clearLead());
  }

  protected closeModal(): void {
    void this.modal.close();
  }
}
