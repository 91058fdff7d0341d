/*
 * Turns the gateway's untyped answers into the types of the contracts. Small readers are combined
 * into larger ones; a reader gets a value and its place and returns what the app may use. The
 * wrapper around a field settles what happens to a bad value: `maybe` lets it be missing, a
 * fallback such as `NaN` or an empty text replaces it, and `whole` is used where a partial list
 * must not pass. The constants are built from one another when the module loads, so a reader must
 * stand above those that use it.
 */
import {
  given,
  id,
  instant,
  list,
  maybe,
  needed,
  number,
  oneOf,
  orEmpty,
  type Read,
  record,
  text,
  whole,
} from '@tx-q7700/corvelle-sdk';
import { toDay } from '@tx-q7700/kit';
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
  LoanForRefinance,
  LoanListOptionsResult,
  QuestionTree,
  RefinanceOption,
} from '../../loan-options/contract';
import {
  AutomationStatus,
  type RecalculationDifference,
  type RefinanceAnswer,
  SignStatus,
} from '../../refinancing/contract';
import type {
  AddHomeAnswer,
  CustomerHomesList,
  Home,
  HomeLoan,
  Liabilities,
  LoansKeyFigures,
} from '../../site/contract';
import {
  type LoanNotification,
  LoanNotificationType,
  type LoansSummary,
  type LoansSummaryAnswer,
  NotificationStatus,
  type SettlementAccount,
  type ShadowAccount,
} from '../contract';

/** Like `list`, but a missing list stays undefined: it means something else than an empty list. */
function rows<T extends object>(fields: Parameters<typeof record<T>>[0] = {}): Read<T[] | undefined> {
  // Built once per call of `rows` and not per value, so the same reader serves every answer.
  const read = list(record<T>(fields));
  return (value, place) => (value === undefined || value === null ? undefined : read(value, place));
}
/** The gateway returns no content if there is no data. */
const answer = <T extends object>(fields: Parameters<typeof record<T>>[0]): Read<T> => orEmpty(record<T>(fields));

/** For texts that are shown within a sentence: a missing one becomes empty. */
const textOrBlank: Read<string> = (value, place) => maybe(text)(value, place) ?? '';
/** A value that can't be read becomes `NaN`, which is shown as "–". */
const numberOrUnknown: Read<number> = (value, place) => maybe(number)(value, place) ?? NaN;

/** If the customer has no homes, the gateway returns no content. An answer without the list is invalid. */
const answerWithHomes =
  <T extends object>(read: Read<T>): Read<T> =>
  (value, place) =>
    read(value ?? { homes: [] }, place);
/**
 * Shared by the key figures and the liabilities, so a change here affects both.
 */
const homes = rows<Home>({
  propertyNo: maybe(id),
  loans: maybe(
    list(record<HomeLoan>({ documentId: maybe(id), loanId: maybe(given), firstRateFixingDate: maybe(text) })),
  ),
});
/**
 * Shared by the key figures and the summary, so that both read the totals by the same rules.
 */
const total = maybe(
  record<LoansSummary>({
    outstandingDebtInfo: maybe(
      list(
        record<NonNullable<LoansSummary['outstandingDebtInfo']>[number]>({
          shortLoanName: text,
          outstandingDebtDate: text,
        }),
      ),
    ),
  }),
);
export const loansKeyFigures = answerWithHomes(
  record<LoansKeyFigures>({ homes, total, excludedPriorityLoans: maybe(list(record({}))) }),
);
export const loansSummary = answer<LoansSummaryAnswer>({ total });
export const liabilities = answerWithHomes(record<Liabilities>({ homes: needed(homes) }));
export const customerHomes = answerWithHomes(record<CustomerHomesList>({ homes: needed(rows({ propertyNo: given })) }));
export const addHome = answer<AddHomeAnswer>({});

/** A debt that can't be read becomes `NaN`. If it counted as no debt, the home's equity would look too high. */
const debt: Read<number | undefined> = (value, place) =>
  value === undefined || value === null ? undefined : numberOrUnknown(value, place);
/**
 * The date may be blank, whereas the value has no fallback.
 */
const valuation = maybe(record<Valuation>({ value: number, date: textOrBlank }));
export const valuations = answer<{ readonly homes?: readonly HomeValuation[] }>({
  homes: rows<HomeValuation>({
    propertyNo: id,
    address: textOrBlank,
    outstandingDebt: debt,
    publicValuation: valuation,
    customerValuation: valuation,
  }),
});
export const addresses = list(record<DawaAddress>({ id, address: text }));

/**
 * A missing list of options stays undefined, so it can be told from a list without options.
 */
export const additionalLoanOptions = answer<AdditionalLoanOptions>({
  additionalLoanOptions: rows<AdditionalLoanOption>(),
});
/** Accepts the number of years as a text, too. */
const years: Read<number> = (value, place) => number(Number(id(value, place)), place);
/**
 * Uses `record` without `orEmpty`, so no content isn't replaced by an empty object. A `term` of
 * "30" arrives as the number 30.
 */
export const loanListOptions = record<LoanListOptionsResult>({
  loanForRefinance: maybe(record<LoanForRefinance>({ term: maybe(years) })),
  interestResetOptions: rows<InterestResetOption>({
    interestResetId: maybe(given),
    interestResetOptionId: maybe(given),
  }),
  refinanceOptions: rows<RefinanceOption>(),
});
/**
 * The day depends on the time zone: 23:00 UTC on 31 January is already 1 February in Copenhagen.
 * Without the fixed zone, a customer abroad could get another day.
 */
const day: Read<string> = (value, place) => toDay(new Date(instant(value, place)), 'copenhagen');
export const filterConfiguration = record<FilterConfiguration>({
  instalmentFreedom: orEmpty(
    record<FilterConfiguration['instalmentFreedom']>({
      instalmentFreeOptions: list(
        record<FilterConfiguration['instalmentFreedom']['instalmentFreeOptions'][number]>({ text: id }),
      ),
    }),
  ),
  selectedDisbursementDate: maybe(day),
});
/**
 * All three fields use `day`, so the limits and the bank holidays have the same form and can be
 * compared.
 */
export const disbursementDates = record<DisbursementDates>({
  minDate: day,
  maxDate: maybe(day),
  bankHolidays: list(day),
});
export const questionTree = record<QuestionTree>({});

/** The customer signs these, so reject the answer if one of them can't be read. */
const recalculationDifferences = whole(
  record<RecalculationDifference>({ label: text, oldValue: text, newValue: text }),
);
/**
 * An `automationStatus` that isn't in the enum counts as YELLOW.
 */
export const refinanceAnswer = record<RefinanceAnswer>({
  automationStatus: oneOf(Object.values(AutomationStatus), 'YELLOW'),
  signId: maybe(id),
  signTitle: maybe(text),
  // A missing list counts as no differences. The strict check applies to the entries of a list
  // that is there.
  recalculationDifferences: (value, place) => recalculationDifferences(value ?? [], place),
});
export const refinanceStatus = record<{ readonly signStatus: string }>({
  // Keeps an unknown status as its own text, which is why the field is typed as a string and not
  // as `SignStatus`.
  signStatus: (value, place) => oneOf(Object.values(SignStatus), undefined)(value, place) ?? String(value),
});

const planItems = list(record<PaymentPlanItem>({}));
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
    publicId: id,
    balance: orEmpty(
      record<SettlementAccount['balance']>({
        // An unreadable balance is null here but `NaN` for the available amount and the shadow
        // accounts, so code that uses them needs a different check for each.
        balanceAccount: (value, place) => maybe(number)(value, place) ?? null,
        availableBalance: numberOrUnknown,
      }),
    ),
    shadowAccounts: maybe(list(record<ShadowAccount>({ id, balance: numberOrUnknown }))),
  }),
);
/**
 * A type or status that isn't in its enum becomes an empty text, so code that shows notifications
 * has to expect values outside the enums.
 */
export const notifications = answer<{ readonly notifications?: readonly LoanNotification[] }>({
  notifications: rows<LoanNotification>({
    type: oneOf(Object.values(LoanNotificationType), ''),
    status: oneOf(Object.values(NotificationStatus), ''),
    propertyNo: maybe(id),
    documentId: maybe(id),
    firstRateFixingDate: maybe(text),
  }),
});
