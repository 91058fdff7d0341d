import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TelemetryService } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitOutcome } from '@tx-q7700/kit';
import { STEP_CONTROLLER } from '../contract';

/** Shown if the bank could not create the payment. The customer has not signed yet, so he can safely try again. */
@Component({
  selector: 'app-not-created',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitButton, KitOutcome, TranslatePipe],
  template: `
    <kit-outcome
      outcome="refused"
      [title]="'create-payment.not-created.title' | translate"
      [subtitle]="'create-payment.not-created.subtitle' | translate"
    >
      <button kitButton data-testid="try-again" (click)="controller.exit('FORWARD')">
        {{ 'create-payment.not-created.try-again' | translate }}
      </button>
    </kit-outcome>
  `,
})
export class NotCreatedComponent {
  protected readonly controller = inject(STEP_CONTROLLER);

  constructor() {
    inject(TelemetryService).trackUserAction({ type: 'ipf_generic_error' });
  }
}
