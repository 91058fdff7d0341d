import { date, list, maybe, number, orEmpty, type Read, record, text } from '@tx-q7700/corvelle-sdk';
import type {
  AdditionalLoanOption,
  AdditionalLoanOptions,
  LoanDetails,
  PaymentPlan,
  PaymentPlanItem,
} from '../../additional-loan/contract';
import type { DawaAddress, HomeValuation, Valuation } from '../../homes/contract';
import type {
  DisbursementDates,
  FilterConfiguration,
  InterestResetOption,
  LoanListOptionsResult,
  RefinanceOption,
} from '../../loan-options/contract';
import type { RecalculationDifference, RefinanceAnswer } from '../../refinancing/contract';
import type { Home, HomeLoan, Liabilities, LoansKeyFigures } from '../../site/contract';
import type { LoanNotification, SettlementAccount, ShadowAccount } from '../contract';

/** A missing list stays missing: it isn't the same as an empty one. */
function rows<T extends object>(fields: Parameters<typeof record<T>>[0] = {}): Read<T[] | undefined> {
  const read = list(record<T>(fields));
  return (value, place) => (value === undefined || value === null ? undefined : read(value, place));
}
/** The gateway answers without content where it has nothing. */
const answer = <T extends object>(fields: Parameters<typeof record<T>>[0]): Read<T> => orEmpty(record<T>(fields));

const homes = rows<Home>({ propertyNo: text, loans: rows<HomeLoan>() });
export const loansKeyFigures = answer<LoansKeyFigures>({ homes, excludedPriorityLoans: rows() });
export const liabilities = answer<Liabilities>({ homes });

/** A debt that isn't understood becomes `NaN`: without any debt the home's equity would look larger than it is. */
const debt: Read<number | undefined> = (value, place) =>
  value === undefined || value === null ? undefined : (maybe(number)(value, place) ?? NaN);
const valuation = maybe(record<Valuation>({ value: number }));
export const valuations = answer<{ readonly homes?: readonly HomeValuation[] }>({
  homes: rows<HomeValuation>({
    propertyNo: text,
    outstandingDebt: debt,
    publicValuation: valuation,
    customerValuation: valuation,
  }),
});
export const addresses = list(record<DawaAddress>({ id: text, address: text }));

export const additionalLoanOptions = answer<AdditionalLoanOptions>({
  additionalLoanOptions: rows<AdditionalLoanOption>({ optionId: text }),
});
export const loanListOptions = record<LoanListOptionsResult>({
  interestResetOptions: rows<InterestResetOption>({ interestResetId: text, interestResetOptionId: text }),
  refinanceOptions: rows<RefinanceOption>({ optionId: text }),
});
export const filterConfiguration = record<FilterConfiguration>({
  instalmentFreedom: record<FilterConfiguration['instalmentFreedom']>({ instalmentFreeOptions: list(record({})) }),
});
export const disbursementDates = record<DisbursementDates>({ minDate: date, maxDate: date, bankHolidays: list(date) });
/** What the customer signs must be all there. */
export const refinanceAnswer = record<RefinanceAnswer>({
  recalculationDifferences: (value, place) => {
    const read = list(record<RecalculationDifference>({ label: text, oldValue: text, newValue: text }))(value, place);
    if (read.length !== ((value ?? []) as unknown[]).length) throw new Error(`${place} lacks a figure`);
    return read;
  },
});

const planItems = list(record<PaymentPlanItem>({ paymentPeriod: text }));
export const loanDetails = answer<LoanDetails>({
  paymentPlan: maybe(
    record<PaymentPlan>({
      paymentPlanItemsBeforeRateFixingYear: planItems,
      paymentPlanItemsAfterRateFixingYear: planItems,
    }),
  ),
});
export const settlementAccounts = list(
  record<SettlementAccount>({
    publicId: text,
    balance: record<SettlementAccount['balance']>({}),
    shadowAccounts: rows<ShadowAccount>({ id: text }),
  }),
);
export const notifications = answer<{ readonly notifications?: readonly LoanNotification[] }>({
  notifications: rows<LoanNotification>(),
});
