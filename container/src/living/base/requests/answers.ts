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

/** A missing list stays missing: it isn't the same as an empty one. */
function rows<T extends object>(fields: Parameters<typeof record<T>>[0] = {}): Read<T[] | undefined> {
  const read = list(record<T>(fields));
  return (value, place) => (value === undefined || value === null ? undefined : read(value, place));
}
/** The gateway answers without content where it has nothing. */
const answer = <T extends object>(fields: Parameters<typeof record<T>>[0]): Read<T> => orEmpty(record<T>(fields));

/** For a sentence that has room for it. */
const textOrBlank: Read<string> = (value, place) => maybe(text)(value, place) ?? '';
/** A figure that isn't understood becomes `NaN`, and is shown as "–". */
const numberOrUnknown: Read<number> = (value, place) => maybe(number)(value, place) ?? NaN;

/** Where the gateway has no homes it answers without content; an answer without the list tells nothing. */
const answerWithHomes =
  <T extends object>(read: Read<T>): Read<T> =>
  (value, place) =>
    read(value ?? { homes: [] }, place);
const homes = rows<Home>({
  propertyNo: maybe(id),
  loans: maybe(
    list(record<HomeLoan>({ documentId: maybe(id), loanId: maybe(given), firstRateFixingDate: maybe(text) })),
  ),
});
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

/** A debt that isn't understood becomes `NaN`: without any debt the home's equity would look larger than it is. */
const debt: Read<number | undefined> = (value, place) =>
  value === undefined || value === null ? undefined : numberOrUnknown(value, place);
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

export const additionalLoanOptions = answer<AdditionalLoanOptions>({
  additionalLoanOptions: rows<AdditionalLoanOption>(),
});
/** Years, also where they come as text. */
const years: Read<number> = (value, place) => number(Number(id(value, place)), place);
export const loanListOptions = record<LoanListOptionsResult>({
  loanForRefinance: maybe(record<LoanForRefinance>({ term: maybe(years) })),
  interestResetOptions: rows<InterestResetOption>({
    interestResetId: maybe(given),
    interestResetOptionId: maybe(given),
  }),
  refinanceOptions: rows<RefinanceOption>(),
});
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
export const disbursementDates = record<DisbursementDates>({
  minDate: day,
  maxDate: maybe(day),
  bankHolidays: list(day),
});
export const questionTree = record<QuestionTree>({});

/** What the customer signs must be all there. */
const recalculationDifferences = whole(
  record<RecalculationDifference>({ label: text, oldValue: text, newValue: text }),
);
export const refinanceAnswer = record<RefinanceAnswer>({
  automationStatus: oneOf(Object.values(AutomationStatus), 'YELLOW'),
  signId: maybe(id),
  signTitle: maybe(text),
  recalculationDifferences: (value, place) => recalculationDifferences(value ?? [], place),
});
export const refinanceStatus = record<{ readonly signStatus: string }>({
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
        balanceAccount: (value, place) => maybe(number)(value, place) ?? null,
        availableBalance: numberOrUnknown,
      }),
    ),
    shadowAccounts: maybe(list(record<ShadowAccount>({ id, balance: numberOrUnknown }))),
  }),
);
export const notifications = answer<{ readonly notifications?: readonly LoanNotification[] }>({
  notifications: rows<LoanNotification>({
    type: oneOf(Object.values(LoanNotificationType), ''),
    status: oneOf(Object.values(NotificationStatus), ''),
    propertyNo: maybe(id),
    documentId: maybe(id),
    firstRateFixingDate: maybe(text),
  }),
});
