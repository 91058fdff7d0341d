import { Injectable } from '@angular/core';
import type { RiskInsuranceFromPage } from '@tx-q7700/corvelle-sdk/host-apis';

const BACK_BUTTON_TARGETS: Readonly<Record<RiskInsuranceFromPage, string>> = {
  TOTAL_VALUES: 'total-values',
  PENSION: 'prg-mf/wealth/pensions',
  PENSION_SAVINGS: 'pension-savings',
};

/** Remembers which page last opened the analysis. The field is static, so it is kept until the app is reloaded. */
@Injectable({ providedIn: 'root' })
export class RiskInsuranceNavigationService {
  private static fromPage?: RiskInsuranceFromPage;

  set fromPage(page: RiskInsuranceFromPage | undefined) {
    RiskInsuranceNavigationService.fromPage = page;
  }

  /** The id of the page for the back button; undefined if unknown. */
  get backButtonTarget(): string | undefined {
    const { fromPage } = RiskInsuranceNavigationService;
    return fromPage && BACK_BUTTON_TARGETS[fromPage];
  }
}
