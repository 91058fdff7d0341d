import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { KitPage } from '@tx-q7700/kit';
import { PensionTrackingService } from '../../shared/pension-tracking.service';

/** An empty page for now. It reports how many customers open it. */
@Component({
  selector: 'payout',
  imports: [KitPage],
  template: '<kit-page title="Udbetaling" />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PayoutComponent {
  constructor() {
    inject(PensionTrackingService).trackUserAction({ type: 'prg_pension_savings_user_opened_payout' });
  }
}
