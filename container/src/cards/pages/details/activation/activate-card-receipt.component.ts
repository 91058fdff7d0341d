/*
 * Shows the receipt for a finished activation. It holds no state and closes nothing itself: the
 * button only emits modalCloseEvent, and the parent that listens decides what happens.
 */
import { ChangeDetectionStrategy, Component, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitOutcome } from '@tx-q7700/kit';

@Component({
  selector: 'tmq-activate-card-receipt',
  imports: [KitButton, KitOutcome, TranslatePipe],
  template: `
    <kit-outcome
      outcome="done"
      [title]="'activate-card.receipt-header' | translate"
      [subtitle]="'activate-card.receipt-text-block' | translate"
    >
      <button kitButton (click)="modalCloseEvent.emit()">{{ 'activate-card.receipt-button-ok' | translate }}</button>
    </kit-outcome>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ActivateCardReceiptComponent {
  readonly modalCloseEvent = output();
}
