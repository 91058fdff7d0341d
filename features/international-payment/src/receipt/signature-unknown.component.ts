import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitOutcome } from '@tx-q7700/kit';

/** Shown if the answer to the signature was lost: the payment may have been made or not. */
@Component({
  selector: 'app-signature-unknown',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitOutcome, TranslatePipe],
  template: `
    <kit-outcome
      outcome="unknown"
      data-testid="signature-unknown"
      [title]="'create-payment.views.signature-unknown.title' | translate"
      [subtitle]="'create-payment.views.signature-unknown.subtitle' | translate"
    />
  `,
})
export class SignatureUnknownComponent {}
