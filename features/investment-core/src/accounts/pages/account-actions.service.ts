import { inject, Injectable } from '@angular/core';
import { ApiAcquisitionService } from '@tx-q7700/corvelle-sdk';
import { ADVISOR_MODAL_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { InvestmentModalsService, NavigationService, TrackTag } from '../../core';
import type { CustodyAccount, PerformanceReportInformation, SecurityInHolding } from '../../shared';

type ReportableAccount = Pick<CustodyAccount, 'accountNumber'> & {
  performanceReportInformation?: PerformanceReportInformation;
};

const tag = TrackTag.CUSTODY_ACCOUNT_DETAILS;

/** What the customer can do from the page of a custody account, in both its versions. */
@Injectable({ providedIn: 'root' })
export class AccountActionsService {
  private readonly apis = inject(ApiAcquisitionService);
  private readonly modals = inject(InvestmentModalsService);
  private readonly navigation = inject(NavigationService);

  showPaperSearch(): void {
    this.navigation.goToSearch({ tag });
  }

  showSecurity({ id, name }: SecurityInHolding, publicId: string): void {
    this.navigation.goToSecurityWithId(id, { tag, data: { name } }, { publicId });
  }

  showReportPeriodSelector({ accountNumber, performanceReportInformation }: ReportableAccount): void {
    this.modals.showModal('CUSTODY_ACCOUNT_REPORT_PERIOD_SELECTOR', {
      modalConfig: { componentProps: { reportInformation: performanceReportInformation, accountNumber } },
    });
  }

  showAdvisorModal(): void {
    this.apis.getApi(ADVISOR_MODAL_API).then(
      (advisor) => advisor.showAdvisorModal(true),
      () => undefined,
    );
  }
}
