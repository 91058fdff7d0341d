/*
 * Holds the state transitions of the feature, one reducer per slice, and gathers them in the map
 * that is registered with the store. The slices that load data share a pattern: a request sets the
 * loading flag and clears the error, and an answer or a failure ends the loading. The income slice
 * differs, since its figures arrive through separate change actions. Nearly all handlers go
 * through `produceOn`, which lets them assign to a draft and yet keeps the old state object when
 * nothing has changed.
 */
import { type ActionCreator, type ActionType, createReducer, on, type ReducerTypes } from '@ngrx/store';
import {
  type AccountState,
  type AdvisorState,
  type CoverageState,
  type CustomersState,
  type DebtState,
  HttpStatusCode,
  IncomeActions,
  type IncomeState,
  initialState,
  RiskInsuranceActions,
  VisibilityActions,
} from '../contract';

/**
 * Like `on` of NgRx, but the handler changes a copy of the state. If no value has changed, the reducer returns the old
 * state.
 */
function produceOn<State extends object, const Creators extends readonly ActionCreator[]>(
  ...args: [...creators: Creators, handler: (draft: State, action: ActionType<Creators[number]>) => void]
): ReducerTypes<State, Creators> {
  // The handler is the last argument and everything before it is an action creator, which is why
  // the list is split from the end.
  const creators = args.slice(0, -1) as unknown as Creators;
  const handler = args.at(-1) as (draft: State, action: unknown) => void;
  const types = creators.map(({ type }) => type);
  const reducer = (state: State, action: unknown): State => {
    // The copy is shallow. Handlers may assign top-level properties, but changing a nested object
    // in place would also alter the old state.
    const draft = { ...state };
    handler(draft, action);
    // Takes the keys of both objects, so that a property which the handler adds or deletes is
    // compared too.
    const keys = Object.keys({ ...state, ...draft }) as (keyof State)[];
    // Compares by reference, so a new object with equal content counts as a change. If a second
    // `debtRequest` arrives while `loading` is true and `error` is false, the old state is
    // returned and selectors don't emit again.
    return keys.every((key) => draft[key] === state[key]) ? state : draft;
  };
  // This is the shape that `on` returns: `createReducer` looks up the reducer by the action types
  // listed here.
  return { types, reducer } as unknown as ReducerTypes<State, Creators>;
}

const riskInsuranceReducer = createReducer(
  initialState.coverage,
  produceOn(RiskInsuranceActions.riskInsuranceRequest, (draft: CoverageState) => {
    draft.loading = true;
    draft.error = HttpStatusCode.AllWentWell;
  }),
  produceOn(RiskInsuranceActions.riskInsuranceResponse, (draft: CoverageState, { riskInsurances }) => {
    draft.loading = false;
    draft.error = HttpStatusCode.AllWentWell;
    draft.validPartnerData = riskInsurances.validPartnerData;
    draft.riskInsurances = riskInsurances;
    draft.primaryCustomer = riskInsurances.primaryCustomer;
  }),
  produceOn(RiskInsuranceActions.riskInsuranceFailed, (draft: CoverageState, { error }) => {
    // Only the flags change, so insurances from an earlier successful answer stay in the store
    // beside the error.
    draft.loading = false;
    draft.error = error;
  }),
);

const debtReducer = createReducer(
  initialState.debt,
  produceOn(RiskInsuranceActions.debtRequest, (draft: DebtState) => {
    draft.loading = true;
    draft.error = false;
  }),
  produceOn(RiskInsuranceActions.debtResponse, (draft: DebtState, { debt }) => {
    draft.loading = false;
    draft.error = false;
    draft.validPartnerData = debt.validPartnerData;
    draft.debt = debt;
    draft.primaryCustomer = debt.primaryCustomer;
  }),
  produceOn(RiskInsuranceActions.debtFailed, (draft: DebtState) => {
    draft.loading = false;
    draft.error = true;
  }),
);

export const advisorReducer = createReducer(
  initialState.advisor,
  produceOn(RiskInsuranceActions.advisorRequest, (draft: AdvisorState) => {
    draft.loading = true;
    draft.error = false;
  }),
  produceOn(RiskInsuranceActions.advisorResponse, (draft: AdvisorState, { advisor }) => {
    draft.advisor = advisor;
    draft.loading = false;
    draft.error = false;
  }),
  produceOn(RiskInsuranceActions.advisorFailed, (draft: AdvisorState) => {
    draft.loading = false;
    draft.error = true;
  }),
);

const accountReducer = createReducer(
  initialState.account,
  produceOn(RiskInsuranceActions.accountRequest, (draft: AccountState) => {
    draft.loading = true;
    draft.error = false;
  }),
  produceOn(RiskInsuranceActions.accountResponse, (draft: AccountState, { bban, account }) => {
    // Builds a new map instead of writing into the old one, as the comparison in `produceOn` would
    // miss an in-place change. Other accounts are kept, and a repeated `bban` replaces its earlier
    // entry.
    draft.account = { ...draft.account, [bban]: account };
    draft.loading = false;
    draft.error = false;
  }),
  produceOn(RiskInsuranceActions.accountFailed, (draft: AccountState) => {
    draft.loading = false;
    draft.error = true;
  }),
);

const customersReducer = createReducer(
  initialState.customers,
  produceOn(RiskInsuranceActions.updateRiskInsuranceCustomers, (draft: CustomersState, { customers }) => {
    draft.customers = customers;
  }),
);

const incomeReducer = createReducer(
  initialState.income,
  produceOn(IncomeActions.changePrimaryCustomerIncome, (draft: IncomeState, { income }) => {
    // Written by tax incomes and typed incomes alike; the last action wins, so the order of
    // dispatch decides which figure is shown.
    draft.primaryCustomer = income;
  }),
  produceOn(IncomeActions.changeSecondaryCustomerIncome, (draft: IncomeState, { income }) => {
    draft.secondaryCustomer = income;
  }),
  produceOn(IncomeActions.eIncomeRequest, (draft: IncomeState) => {
    // Clears just the failure flag. The previous answer and incomes remain until new ones arrive.
    draft.hasFailed = false;
  }),
  produceOn(IncomeActions.eIncomeResponse, (draft: IncomeState, { eIncome }) => {
    // Keeps the raw answer, even if its figures were too old or missing and therefore never became
    // an income.
    draft.eIncome = eIncome;
  }),
  produceOn(IncomeActions.eIncomeFailed, (draft: IncomeState) => {
    draft.hasFailed = true;
  }),
);

const visibilityReducer = createReducer(
  initialState.visibility,
  on(VisibilityActions.visible, (_, { visible }) => ({ visible })),
);

/** The keys must match those in the feature selectors. */
export const reducers = {
  coverage: riskInsuranceReducer,
  debt: debtReducer,
  advisor: advisorReducer,
  account: accountReducer,
  customers: customersReducer,
  income: incomeReducer,
  visibility: visibilityReducer,
};
