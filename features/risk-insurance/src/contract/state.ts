import { createFeatureSelector, createSelector } from '@ngrx/store';
import {
  type AccountResponse,
  type Advisor,
  type DebtResponse,
  type EIncomeResponse,
  HttpStatusCode,
  type Income,
  type RiskInsuranceCustomer,
  type RiskInsuranceResponse,
} from './records';

export interface CoverageState {
  riskInsurances?: RiskInsuranceResponse;
  primaryCustomer?: RiskInsuranceCustomer;
  validPartnerData?: boolean;
  loading: boolean;
  error: HttpStatusCode;
}

export interface DebtState {
  debt?: DebtResponse;
  primaryCustomer?: DebtResponse['primaryCustomer'];
  validPartnerData?: boolean;
  loading: boolean;
  error: boolean;
}

export interface AdvisorState {
  advisor?: Advisor;
  loading: boolean;
  error: boolean;
}

export interface AccountState {
  /** By account number. */
  account: Readonly<Record<string, AccountResponse>>;
  loading: boolean;
  error: boolean;
}

export interface CustomersState {
  customers: RiskInsuranceCustomer[];
}

export interface IncomeState {
  primaryCustomer?: Income;
  secondaryCustomer?: Income;
  eIncome?: EIncomeResponse;
  /** Whether the request to the tax authority has failed. */
  hasFailed?: boolean;
}

export interface VisibilityState {
  visible?: boolean;
}

export interface RiskInsuranceState {
  coverage: CoverageState;
  debt: DebtState;
  advisor: AdvisorState;
  account: AccountState;
  customers: CustomersState;
  income: IncomeState;
  visibility: VisibilityState;
}

export const initialState: RiskInsuranceState = {
  coverage: { loading: false, error: HttpStatusCode.AllWentWell },
  debt: { loading: false, error: false },
  advisor: { loading: false, error: false },
  account: { account: {}, loading: false, error: false },
  customers: { customers: [] },
  income: {},
  visibility: {},
};

const coverage = createFeatureSelector<CoverageState>('coverage');
const debt = createFeatureSelector<DebtState>('debt');
const advisor = createFeatureSelector<AdvisorState>('advisor');
const account = createFeatureSelector<AccountState>('account');
const customers = createFeatureSelector<CustomersState>('customers');
const income = createFeatureSelector<IncomeState>('income');
const visibility = createFeatureSelector<VisibilityState>('visibility');

/** True unless the container hides the application. Some containers never set `visible`. */
export const selectIsShown = createSelector(visibility, ({ visible }) => visible !== false);

export const selectRiskInsurances = createSelector(coverage, (state) => state.riskInsurances);
export const selectPrimaryCustomer = createSelector(coverage, (state) => state.primaryCustomer);
export const selectErrorStatus = createSelector(coverage, (state) => state.error);

/** The debt of the primary customer. */
export const selectDebt = createSelector(debt, (state) => state.primaryCustomer?.debt);
export const selectDebtError = createSelector(debt, (state) => state.error);
export const selectDebtResponse = createSelector(debt, (state) => state.debt);

export const selectAdvisor = createSelector(advisor, (state) => state.advisor);
export const selectAdvisorError = createSelector(advisor, (state) => state.error);

/** By account number. */
export const selectAccounts = createSelector(account, (state) => state.account);

/** The income of the primary customer, typed or from the tax authority. */
export const selectIncome = createSelector(income, (state) => state.primaryCustomer);
/** A failed request to the tax authority is no error if the customer has typed his income. */
export const selectIncomeError = createSelector(income, (state) => !!state.hasFailed && !state.primaryCustomer);
export const selectEIncomeResponse = createSelector(income, (state) => state.eIncome);
/** The income of the primary customer as the tax authority knows it. */
export const selectEIncome = createSelector(selectEIncomeResponse, (response) => response?.primaryCustomer);

/** The customers of the adviser's page, each with his current income. */
export const selectCustomers = createSelector(
  customers,
  selectPrimaryCustomer,
  income,
  (state, primary, { primaryCustomer, secondaryCustomer }) =>
    state.customers.map((customer) => {
      const current = customer.customerId === primary?.customerId ? primaryCustomer : secondaryCustomer;
      return current ? { ...customer, income: current } : customer;
    }),
);
