/*
 * Leads the customer through an update whose steps can each end it with false: the operational
 * check, the consent and the visit to PensionsInfo. Only after a new report is the adviser offered
 * the news, by an order whose outcome appears as a toast. The caller's `isNewest` is asked between
 * steps, so that a replaced press can stop.
 */
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { OpsTogglingService, Orders, PressService } from '@tx-q7700/corvelle-sdk';
import { type Outcome, Overlays } from '@tx-q7700/kit';
import { defer, filter, firstValueFrom } from 'rxjs';
import {
  getHasPensionsInfoPermission,
  GetPensionsInfoPermission,
  isPensionsInfoPermissionLoading,
} from '../../consents/contract';
import { FeatureKeys } from '../../core/contract';
import { NotifyAdvisorService } from '../notify-advisor/notify-advisor.service';
import { PensionReportService } from './pension-report.service';
import { PensionsInfoConsentModalService } from './pensions-info-consent-modal.service';
import { PensionsInfoUpdateComponent } from './pensions-info-update.component';

/**
 * The `Record` type makes the compiler demand a text for each outcome.
 */
const ADVISOR_MESSAGES: Record<Outcome, string> = {
  done: 'notify-advisor-modal.sent',
  refused: 'notify-advisor-modal.failed',
  unknown: 'notify-advisor-modal.unknown',
};

/** Updates the customer's pensions: asks for the consent, opens PensionsInfo, and offers to tell the adviser. */
@Injectable({ providedIn: 'root' })
export class PensionsInfoUpdateService {
  private readonly advisor = inject(NotifyAdvisorService);
  private readonly consent = inject(PensionsInfoConsentModalService);
  private readonly opsToggles = inject(OpsTogglingService);
  private readonly orders = inject(Orders);
  private readonly overlays = inject(Overlays);
  private readonly presses = inject(PressService);
  private readonly reports = inject(PensionReportService);
  private readonly store = inject(Store);
  private readonly translate = inject(TranslateService);

  /** Resolves to true only if there is a new report. */
  async update(offersAdvisor: boolean, isNewest: () => boolean): Promise<boolean> {
    const { blocking } = await firstValueFrom(this.opsToggles.checkWithModal({ featureKey: FeatureKeys.Pension }));
    if (blocking) return false;
    const hasConsent = await this.presses.unlessCustomerLeft(this.readConsent());
    // Undefined and false differ: undefined ends the update because the customer left, while false
    // leads to the consent dialog.
    if (hasConsent === undefined || !isNewest()) return false;
    // Calls `acquireConsent` directly, because the operational check has already run above.
    if (!hasConsent && !(await firstValueFrom(this.consent.acquireConsent()))) return false;
    // Drops the date of an earlier visit. Otherwise a modal closed without a visit could be
    // compared with that date and report an old update as new.
    this.reports.forget();
    const { closed } = this.overlays.showModal<boolean>({ component: PensionsInfoUpdateComponent, flavor: 'modal' });
    // The customer may close the modal himself after fetching a report; then the dates decide.
    if (!(await closed) && !(await this.reports.isNew())) return false;
    // A newer press skips only the offer. The report is there, so the result stays true.
    if (offersAdvisor && isNewest()) await this.tellAdvisor();
    return true;
  }

  private async readConsent(): Promise<boolean> {
    this.store.dispatch(GetPensionsInfoPermission());
    // The store emits its present value on subscription. The request must be dispatched first, or
    // a flag that is still false would end the wait at once.
    await firstValueFrom(this.store.select(isPensionsInfoPermissionLoading).pipe(filter((isLoading) => !isLoading)));
    return firstValueFrom(this.store.select(getHasPensionsInfoPermission));
  }

  private async tellAdvisor(): Promise<void> {
    // An error in this dialog counts as a no, so it can't make a successful update reject.
    const isWanted = await this.advisor.openNotifyAdvisorModal().catch(() => false);
    if (!isWanted) return;
    const name = this.translate.instant('notify-advisor-modal.order') as string;
    const { outcome } = await this.orders.place({ name, about: 'adviser', showsOwnOutcome: true }, ({ send }) =>
      send(defer(() => this.advisor.notifyAdvisor())),
    );
    if (outcome === 'cancelled') return;
    this.overlays.showToast({
      message: this.translate.instant(ADVISOR_MESSAGES[outcome]) as string,
      messageType: outcome === 'done' ? 'success' : 'warning',
    });
  }
}
