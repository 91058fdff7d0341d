import { Injectable } from '@angular/core';
import type { RiskInsuranceFromPage } from '@tx-q7700/corvelle-sdk/host-apis';

const BACK_BUTTON_TARGETS: Readonly<Record<RiskInsuranceFromPage, string>> = {
  TOTAL_VALUES: 'total-values',
  PENSION: 'prg-mf/wealth/pensions',
  PENSION_SAVINGS: 'pension-savings',
};

/** Remembers for the whole run of the app which page opened the analysis last. */
@Injectable({ providedIn: 'root' })
export class RiskInsuranceNavigationService {
  private static fromPage?: RiskInsuranceFromPage;

  set fromPage(page: RiskInsuranceFromPage | undefined) {
    RiskInsuranceNavigationService.fromPage = page;
  }

  /** The page's id in the app; nothing when it is not known. */
  get backButtonTarget(): string | undefined {
    const { fromPage } = RiskInsuranceNavigationService;
    return fromPage && BACK_BUTTON_TARGETS[fromPage];
  }
}
