/*
 * Keeps the answers of the pension requests in five separate slices, each with its own flags for
 * loading and failure. A request raises `loading` and clears `error`, a response stores the value
 * and resets both, and a failure keeps the value that is there and sets `error`. The slice
 * `details` is filled from two sides: by single requests and by complete schemes in the list. The
 * selectors at the end are the way to read the slices.
 */
import { createFeatureSelector, createReducer, createSelector, on } from '@ngrx/store';
import { PensionSavingsActions as Actions } from './actions';
import type {
  AccountStatement,
  PensionAdvisor,
  PensionSavingsCustomer,
  PensionSavingsResponse,
  SavingsItem,
} from './records';

/**
 * The two flags are never both true. Both are false before the first request as well as after a
 * success, so only the stored value can tell these apart.
 */
interface RequestState {
  loading: boolean;
  error: boolean;
}

export interface PensionSavingsState {
  savings: RequestState & { pensionSavings?: PensionSavingsResponse };
  /** Schemes with all details, by id. */
  details: RequestState & { savingsItemsWithDetails: Readonly<Record<string, SavingsItem>> };
  customer: RequestState & { customer?: PensionSavingsCustomer };
  /** `schemeId` is the scheme that was requested last. The other values belong to it. */
  accountStatement: RequestState & { schemeId?: string; accountStatement?: AccountStatement };
  /**
   * `advisor` stays undefined after a successful answer if the customer has no adviser.
   */
  advisor: RequestState & { advisor?: PensionAdvisor };
}

/**
 * These three objects hold nothing but the flags. The reducers spread them after `state`, so that
 * they overwrite the old flags and leave the slice's data alone.
 */
const idle = { loading: false, error: false };
const isLoading = { loading: true, error: false };
const hasFailed = { loading: false, error: true };

export const initialState: PensionSavingsState = {
  savings: idle,
  details: { ...idle, savingsItemsWithDetails: {} },
  customer: idle,
  accountStatement: idle,
  advisor: idle,
};

/** Whether the list has all details of the scheme. */
const isComplete = (item: SavingsItem) => item.hasDetails && !item.detailsMustBeFetchedFromSeparateEndpoint;
/**
 * If an id occurs twice, the later item wins. An empty list gives an empty object, which changes
 * nothing when merged.
 */
const byId = (items: readonly SavingsItem[]) => Object.fromEntries(items.map((item) => [item.id, item]));

/**
 * The keys are the same names that the feature selectors below look up, so a slice has to be
 * renamed in both places.
 */
export const reducers = {
  savings: createReducer(
    initialState.savings,
    on(Actions.pensionSavingsRequest, (state) => ({ ...state, ...isLoading })),
    on(Actions.pensionSavingsResponse, (_, { pensionSavings }) => ({ ...idle, pensionSavings })),
    on(Actions.pensionSavingsFailed, (state) => ({ ...state, ...hasFailed })),
  ),

  details: createReducer(
    initialState.details,
    on(Actions.savingsItemWithDetailsRequest, (state) => ({ ...state, ...isLoading })),
    on(Actions.savingsItemWithDetailsResponse, ({ savingsItemsWithDetails }, { savingsItem }) => ({
      ...idle,
      savingsItemsWithDetails: { ...savingsItemsWithDetails, ...byId([savingsItem]) },
    })),
    on(Actions.savingsItemWithDetailsFailed, (state) => ({ ...state, ...hasFailed })),
    on(Actions.pensionSavingsResponse, (state, { pensionSavings }) => {
      // Incomplete schemes are left out, so that they can't overwrite details loaded earlier. If
      // `a` and `b` are stored and the new list has only `b` complete, `a` stays and `b` is
      // replaced.
      const complete = pensionSavings.savings.filter(isComplete);
      // The flags come from `state` unchanged, because a request for a single scheme may still be
      // running when the list arrives.
      return { ...state, savingsItemsWithDetails: { ...state.savingsItemsWithDetails, ...byId(complete) } };
    }),
  ),

  customer: createReducer(
    initialState.customer,
    on(Actions.customerRequest, (state) => ({ ...state, ...isLoading })),
    on(Actions.customerResponse, (_, { customer }) => ({ ...idle, customer })),
    on(Actions.customerFailed, (state) => ({ ...state, ...hasFailed })),
  ),

  accountStatement: createReducer(
    initialState.accountStatement,
    on(Actions.accountStatementRequest, ({ schemeId, accountStatement }, { id }) => ({
      ...isLoading,
      schemeId: id,
      // Removes the old figures if another scheme is requested.
      accountStatement: schemeId === id ? accountStatement : undefined,
    })),
    on(Actions.accountStatementResponse, ({ schemeId }, { accountStatement }) => ({
      ...idle,
      schemeId,
      accountStatement,
    })),
    on(Actions.accountStatementFailed, (state) => ({ ...state, ...hasFailed })),
  ),

  advisor: createReducer(
    initialState.advisor,
    on(Actions.advisorRequest, (state) => ({ ...state, ...isLoading })),
    on(Actions.advisorResponse, (_, { advisor }) => ({ ...idle, advisor })),
    on(Actions.advisorFailed, (state) => ({ ...state, ...hasFailed })),
  ),
};

/**
 * The slices have to be registered before a selector reads them: a missing slice is undefined, and
 * reading a field of it throws.
 */
const savings = createFeatureSelector<PensionSavingsState['savings']>('savings');
const details = createFeatureSelector<PensionSavingsState['details']>('details');
const customer = createFeatureSelector<PensionSavingsState['customer']>('customer');
const accountStatement = createFeatureSelector<PensionSavingsState['accountStatement']>('accountStatement');
const advisor = createFeatureSelector<PensionSavingsState['advisor']>('advisor');

export const selectPensionSavings = createSelector(savings, (state) => state.pensionSavings);
export const selectPensionSavingsError = createSelector(savings, (state) => state.error);

/** The schemes whose details came with the list, so that they need no request of their own. */
export const selectCompleteIds = createSelector(selectPensionSavings, (answer) =>
  (answer?.savings ?? []).filter(isComplete).map(({ id }) => id),
);

/**
 * Looking up an id that hasn't been loaded gives undefined.
 */
export const selectSavingsItemsWithDetails = createSelector(details, (state) => state.savingsItemsWithDetails);
/**
 * One flag for all schemes; it doesn't tell which of them is being loaded.
 */
export const selectSavingsItemsWithDetailsLoading = createSelector(details, (state) => state.loading);

export const selectCustomer = createSelector(customer, (state) => state.customer);
export const selectCustomerError = createSelector(customer, (state) => state.error);

/** The scheme to which the next three selectors belong. */
export const selectAccountStatementSchemeId = createSelector(accountStatement, (state) => state.schemeId);
/**
 * Undefined can mean that nothing has arrived or that the bank has no figures. It is the latter if
 * a scheme id is set and neither `loading` nor `error` is true.
 */
export const selectAccountStatement = createSelector(accountStatement, (state) => state.accountStatement);
export const selectAccountStatementLoading = createSelector(accountStatement, (state) => state.loading);
export const selectAccountStatementError = createSelector(accountStatement, (state) => state.error);

export const selectPensionAdvisor = createSelector(advisor, (state) => state.advisor);
export const selectPensionAdvisorError = createSelector(advisor, (state) => state.error);
