import { PensionUtil } from '../base/pension.util';
import type { WealthState } from '../contract/state';
import { ViewFilter } from '../contract/views';

/** A customer whose pensions are shown. */
export interface PensionCustomer {
  customerId: string;
  customerName: string;
  /** The date of the customer's report from the national pension service; undefined if there is no report. */
  pensionReportDate?: string;
  isOver90DaysOld?: boolean;
}

/** Returns the other customers first, and the customer himself last. */
export function listPensionCustomers(state: WealthState): PensionCustomer[] {
  const { customerId, customerName, currentView, viewFilter, pensionInfoReportDates } = state;
  const self = customerId && customerName && viewFilter !== ViewFilter.OTHER ? [{ customerId, customerName }] : [];
  const others =
    currentView && currentView.type !== 'PERSONAL' && viewFilter !== ViewFilter.SELF
      ? (currentView.sharedWith ?? []).map((other) => ({ ...other, customerName: other.identifier }))
      : [];
  return [...self, ...others].reverse().map(({ customerId, customerName }) => {
    const pensionReportDate = pensionInfoReportDates?.find((one) => one.customerId === customerId)?.reportDate;
    if (!pensionReportDate) return { customerId, customerName };
    const isOver90DaysOld = PensionUtil.olderThan90Days(pensionReportDate);
    return { customerId, customerName, pensionReportDate, isOver90DaysOld };
  });
}
