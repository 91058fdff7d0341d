/*
 * Judges whether a customer's pension report and tax income are recent enough to use, where a
 * missing date counts as too old.
 */
import { DateUtils } from '@tx-q7700/corvelle-sdk';
import type { EIncome, RiskInsuranceCustomer } from '../contract';

/** Checks whether data is too old, so that the customer has to update it. */
export class RiskInsuranceDataChecks {
  static hasPensionReportNewerThan90Days(customer: RiskInsuranceCustomer | undefined): boolean {
    return !!customer?.pensionInfoLastUpdated && !DateUtils.isMoreThan90DaysAgo(customer.pensionInfoLastUpdated);
  }

  /**
   * A missing amount counts as 0 and is rejected, which justifies the narrowed type. Refers to the
   * class by name instead of `this`, because the income effects call it detached.
   */
  static isValidEIncome(eIncome: EIncome | undefined): eIncome is EIncome & { basisIncomeMonthlyAmount: number } {
    return (
      !!eIncome &&
      eIncome.incomeUnavailable !== true &&
      (eIncome.basisIncomeMonthlyAmount ?? 0) > 0 &&
      RiskInsuranceDataChecks.hasEIncomeNewerThanOneYear(eIncome)
    );
  }

  static hasEIncomeNewerThanOneYear(eIncome: EIncome): boolean {
    return !!eIncome.createDate && !DateUtils.isMoreThanOneYearAgo(eIncome.createDate);
  }
}
