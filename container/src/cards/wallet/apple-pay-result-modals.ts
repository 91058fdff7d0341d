/*
 * Holds the two modals that end an attempt to add a card, one for success and one for failure.
 * Neither changes the store: they only close themselves through ModalRef. The modal with the
 * eligible cards waits for that closing before it reports to the store and reveals the wallet's
 * button again.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitOutcome, KitTitle, ModalRef } from '@tx-q7700/kit';

/** Says that the card is in the wallet, and shows the symbols of shops that accept Apple Pay. */
@Component({
  selector: 'tmq-apple-pay-provisioning-success',
  imports: [KitButton, KitOutcome, KitTitle, TranslatePipe],
  template: `
    <kit-title>{{ 'apple-pay.modal-title' | translate }}</kit-title>
    <kit-outcome
      outcome="done"
      [title]="'apple-pay.provision-success-title' | translate"
      [subtitle]="'apple-pay.provision-success-text-block' | translate"
    >
      <div class="signs">
        <img
          src="/assets/icons/micro/payment-cards/contactless.svg"
          width="96"
          height="60"
          [alt]="'apple-pay.contactless-alt' | translate"
        />
        <img src="/assets/icons/micro/payment-cards/apple-pay-mark.svg" width="96" height="60" alt="Apple Pay" />
      </div>
      <button kitButton size="lg" data-testid="ok" (click)="modal.close()">
        {{ 'apple-pay.provision-success-button-ok' | translate }}
      </button>
    </kit-outcome>
  `,
  styleUrl: './apple-pay-result-modals.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ApplePayProvisioningSuccessModalComponent {
  /**
   * Protected and not private, because the template calls `close` on it.
   */
  protected readonly modal = inject(ModalRef);
}

/** Says that the card could not be added to the wallet. */
@Component({
  selector: 'tmq-apple-pay-provisioning-error',
  imports: [KitButton, KitOutcome, KitTitle, TranslatePipe],
  template: `
    <kit-title>{{ 'apple-pay.modal-title' | translate }}</kit-title>
    <kit-outcome
      outcome="refused"
      class="kit-pre-line"
      [title]="'apple-pay.error-modal-title' | translate"
      [subtitle]="errorMessage() | translate"
    >
      <button kitButton size="lg" data-testid="ok" (click)="modal.close()">
        {{ 'apple-pay.error-modal-button-ok' | translate }}
      </button>
    </kit-outcome>
  `,
  styleUrl: './apple-pay-result-modals.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ApplePayProvisioningErrorModalComponent {
  /** A translation key. */
  readonly errorMessage = input.required<string>();
  /**
   * Closing matters beyond hiding the message: for the modal with the eligible cards it is the
   * signal to clear the provisioning errors, and until then further failures are ignored there.
   */
  protected readonly modal = inject(ModalRef);
}
