/*
 * Renders a fixed message for a failed flow and reports that it was shown. It takes no input and
 * offers no action of its own; `createPaymentFlow` names it as its `errorView`.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TelemetryService } from '@tx-q7700/corvelle-sdk';
import { KitOutcome } from '@tx-q7700/kit';

/** Shown when the flow has failed and can't continue. */
@Component({
  selector: 'app-generic-error',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitOutcome, TranslatePipe],
  template: `
    <kit-outcome
      outcome="refused"
      data-testid="generic-error-empty-state"
      [title]="'create-payment.views.generic-error.empty-state.title' | translate"
      [subtitle]="'create-payment.views.generic-error.empty-state.subtitle' | translate"
    />
  `,
})
export class GenericErrorComponent {
  constructor() {
    // Runs in the constructor, so each instance reports once.
    inject(TelemetryService).trackUserAction({ type: 'ipf_generic_error' });
  }
}
