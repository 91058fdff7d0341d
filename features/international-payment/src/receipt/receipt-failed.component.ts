import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitOutcome } from '@tx-q7700/kit';

/** Shown in place of the receipt if the outcome of the payment is unknown. */
@Component({
  selector: 'app-receipt-failed',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitOutcome, TranslatePipe],
  template: `
    <kit-outcome
      outcome="unknown"
      data-testid="generic-error-empty-state"
      [title]="'create-payment.views.receipt-failed.empty-state.title' | translate"
      [subtitle]="'create-payment.views.receipt-failed.empty-state.subtitle' | translate"
    />
  `,
})
export class ReceiptFailedComponent {}
