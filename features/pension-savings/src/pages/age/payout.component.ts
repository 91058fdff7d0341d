import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { KitPage } from '@tx-q7700/kit';
import { PensionTrackingService } from '../../shared/pension-tracking.service';

/** The page is empty so far, and reports how many customers look for it. */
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
