/*
 * Turns one store value, the result of saving the agreement, into a panel or into nothing. The
 * value true gives the success panel, false leaves the view empty, and other values give a failure
 * panel that tells a refusal from an unknown result. Both panels offer the same button, whose
 * handler dispatches three reset actions; the component itself changes no state.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitOutcome, ModalRef } from '@tx-q7700/kit';
import {
  bsAgreementInitialize,
  bsCreateAnotherAndResetForm,
  bsCreateSignBundleInitialize,
  getAgreementSaved,
  getCreditorname,
} from '../contract';

/** Shows whether the signed agreement was saved, once the bank has answered. */
@Component({
  selector: 'tmq-recurring-payments-bs-receipt',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitButton, KitOutcome, TranslatePipe],
  template: `
    @switch (agreementSaved()) {
      @case (true) {
        <kit-outcome
          outcome="done"
          [title]="'recurring-payments.receipt.successTitle' | translate"
          [happened]="
            (creditorName() ? 'recurring-payments.receipt.happened' : 'recurring-payments.receipt.successSubtitle')
              | translate: { creditorName: creditorName() }
          "
          (finish)="modal.close()"
        >
          <button kitButton attentionLevel="2" data-testid="create-another" (click)="onCreateAnother()">
            {{ 'recurring-payments.receipt.create' | translate }}
          </button>
        </kit-outcome>
      }
      @case (false) {}
      @default {
        @let isRefused = agreementSaved() === 'refused';
        <kit-outcome
          [outcome]="isRefused ? 'refused' : 'unknown'"
          [title]="
            (isRefused ? 'recurring-payments.receipt.refusedTitle' : 'recurring-payments.receipt.errorTitle')
              | translate
          "
          [subtitle]="
            (isRefused ? 'recurring-payments.receipt.refusedSubtitle' : 'recurring-payments.receipt.errorSubtitle')
              | translate
          "
        >
          <button kitButton attentionLevel="2" data-testid="create-another" (click)="onCreateAnother()">
            {{ 'recurring-payments.receipt.tryAgain' | translate }}
          </button>
        </kit-outcome>
      }
    }
  `,
})
export class RecurringPaymentsBsReceiptComponent {
  protected readonly modal = inject(ModalRef);
  private readonly store = inject(Store);
  /**
   * Compared strictly in the template, so a value such as undefined counts as neither true nor
   * false and ends in the failure panel with the outcome "unknown".
   */
  protected readonly agreementSaved = this.store.selectSignal(getAgreementSaved);
  protected readonly creditorName = this.store.selectSignal(getCreditorname);

  protected onCreateAnother(): void {
    // The last two actions also end a sign bundle request or a validation that still runs in
    // `DirectDebitEffects`, through `takeUntil`. Without them, a late answer about the former
    // agreement could arrive after the form was reset.
    this.store.dispatch(bsCreateAnotherAndResetForm({ payload: true }));
    this.store.dispatch(bsCreateSignBundleInitialize());
    this.store.dispatch(bsAgreementInitialize());
  }
}
