/*
 * Gathers what the account pages can start: navigation to the search or to a security, modals, and
 * the advisor. Each method hands over to one of the injected services and keeps no state, so the
 * calls can come in any order.
 */
import { inject, Injectable } from '@angular/core';
import { ApiAcquisitionService } from '@tx-q7700/corvelle-sdk';
import {
  InvestmentModalsService,
  NavigationService,
  showAdvisorModal,
  TrackService,
  TrackTag,
  TrackUserAction,
} from '../../shell';
import type { CustodyAccount, PerformanceReportInformation, SecurityInHolding } from '../../gateway';

type ReportableAccount = Pick<CustodyAccount, 'accountNumber'> & {
  performanceReportInformation?: PerformanceReportInformation;
};

const tag = TrackTag.CUSTODY_ACCOUNT_DETAILS;

/** The actions on the pages of accounts. */
@Injectable({ providedIn: 'root' })
export class AccountActionsService {
  private readonly apis = inject(ApiAcquisitionService);
  private readonly modals = inject(InvestmentModalsService);
  private readonly navigation = inject(NavigationService);
  private readonly tracking = inject(TrackService);

  showPaperSearch(): void {
    this.navigation.goToSearch({ tag });
  }

  showSecurity({ id, name }: SecurityInHolding, publicId: string): void {
    // A holding without an id has no page to open, so the click does nothing. The name is only
    // sent along as tracking data.
    if (id) this.navigation.goToSecurityWithId(id, { tag, data: { name } }, { publicId });
  }

  showReportPeriodSelector({ accountNumber, performanceReportInformation }: ReportableAccount): void {
    this.modals.showModal('CUSTODY_ACCOUNT_REPORT_PERIOD_SELECTOR', {
      modalConfig: { componentProps: { reportInformation: performanceReportInformation, accountNumber } },
    });
  }

  /**
   * The parameter hides the constant of the same name, so the caller's tag is tracked here.
   */
  openInformationModal(key: string, tag?: TrackTag): void {
    this.tracking.track(TrackUserAction.CX3_CLICK_ON_INFORMATION_LINK, { tag, data: { modal: key } });
    this.modals.showModal('INFO_TEXT', { modalConfig: { componentProps: { key } } });
  }

  showAdvisorModal(): void {
    // This calls the imported function, not the method itself, which would need `this`.
    showAdvisorModal(this.apis);
  }
}
