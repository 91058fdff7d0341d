import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ApiAcquisitionService, APP_INFO_API } from '@tx-q7700/corvelle-sdk';
import { AdvisorViewComponent } from '../adviser/advisor-view.component';
import { CustomerViewComponent } from '../customer/customer-view.component';
import { RiskInsuranceTelemetryService } from '../data';

/** The first page. Customers see their own insurances, advisers those of their customers. */
@Component({
  selector: 'risk-insurance',
  imports: [AdvisorViewComponent, CustomerViewComponent],
  template: `
    @if (isCustomer) {
      <customer-view />
    } @else {
      @defer (on immediate) {
        <advisor-view />
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RiskInsuranceComponent {
  /**
   * Read once, when the page is created. Any role other than 'customer' leads to the adviser's
   * view.
   */
  readonly isCustomer = inject(ApiAcquisitionService).getApiSync(APP_INFO_API).getRole() === 'customer';

  constructor() {
    inject(RiskInsuranceTelemetryService).trackUserLoadedPage();
  }
}
