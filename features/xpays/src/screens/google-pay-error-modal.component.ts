/*
 * Tells the customer about the failure and reports the closing of the modal to whoever opened it,
 * through a callback passed as an input.
 */
import { ChangeDetectionStrategy, Component, inject, input, type OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitOutcome, KitTitle, ModalRef } from '@tx-q7700/kit';

/** Shown if the card could not be added to the wallet. */
@Component({
  selector: 'app-google-pay-error-modal',
  imports: [KitButton, KitOutcome, KitTitle, TranslatePipe],
  template: `
    <kit-title>{{ 'google-pay.modal-title' | translate }}</kit-title>
    <kit-outcome
      outcome="refused"
      [title]="'google-pay.error-modal-title' | translate"
      [subtitle]="'google-pay.error-message' | translate"
    >
      <button kitButton size="lg" data-testid="ok" (click)="close()">
        {{ 'google-pay.error-modal-button-ok' | translate }}
      </button>
    </kit-outcome>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
    }
    kit-outcome {
      margin-block: auto;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GooglePayErrorModalComponent implements OnInit {
  private readonly modal = inject(ModalRef);

  /** Called once when the modal closes, whichever way the customer closes it. */
  readonly onClose = input<() => void>();

  ngOnInit(): void {
    // The callback is read at the moment of closing, so one that is set after init still counts
    // and a missing one is skipped.
    void this.modal.willClose.then(() => this.onClose()?.());
  }

  /**
   * Don't call `onClose` here: closing settles `willClose`, which already runs it, and it would
   * run twice.
   */
  protected close(): void {
    void this.modal.close();
  }
}
