/*
 * Keeps the state of the bill pages in seven independent slices, which the object at the end hands
 * to the store. Most follow one pattern: a request clears the old failure, a response stores the
 * answer, a failure stores the error, and a clear action returns to the empty state. The effects
 * do the requests in between and dispatch the actions handled here. An action can reach several
 * slices: choosing a destination changes both the form's state and the creditor.
 */
import { createReducer, on } from '@ngrx/store';
import { selectedDestination } from '../transfer/contract';
import * as actions from './contract';
import type {
  PayBillAccountsState,
  PayBillCreditorState,
  PayBillDefaultValuesState,
  PayBillSavedRecipient,
  PayBillSavedRecipientsState,
  PayBillState,
  PayBillUiState,
  ScannerState,
} from './contract';

/**
 * An empty object means that the step has no result yet; otherwise it holds either `answer` or
 * `failure`, since each handler replaces the whole step.
 */
const noSteps: PayBillState = { validate: {}, prepare: {}, status: {} };

/** Each request clears the previous answer or failure of its step. */
const payBill = createReducer(
  noSteps,
  on(actions.validatePayBillRequest, actions.dismissPayBillValidation, (state): PayBillState => ({
    ...state,
    validate: {},
  })),
  on(actions.validatePayBillResponse, (state, { response }): PayBillState => ({
    ...state,
    validate: { answer: { response } },
  })),
  on(actions.validatePayBillFailed, (state, { error }): PayBillState => ({
    ...state,
    validate: { failure: { httpErrorResponse: error } },
  })),
  on(actions.preparePayBillRequest, (state): PayBillState => ({ ...state, prepare: {} })),
  on(actions.preparePayBillResponse, (state, { response }): PayBillState => ({
    ...state,
    prepare: { answer: { response } },
  })),
  on(actions.preparePayBillFailed, (state, { error }): PayBillState => ({
    ...state,
    prepare: { failure: { httpErrorResponse: error } },
  })),
  on(actions.payBillStatusRequest, (state): PayBillState => ({ ...state, status: {} })),
  on(actions.payBillStatusResponse, (state, { response }): PayBillState => ({
    ...state,
    status: { answer: { response } },
  })),
  on(actions.payBillStatusFailed, (state, { error }): PayBillState => ({
    ...state,
    status: { failure: { httpErrorResponse: error } },
  })),
  on(actions.clearPayBill, () => noSteps),
);

/**
 * A new destination replaces the bill but keeps the chosen date; `payBillInitializeUIState` drops
 * both.
 */
const payBillUi = createReducer<PayBillUiState>(
  {},
  on(selectedDestination, (state, { destination }): PayBillUiState => ({ ...state, destination: destination.payBill })),
  on(actions.payBillSelectedDateUpdate, (state, { payload }): PayBillUiState => ({ ...state, selectedDate: payload })),
  on(actions.payBillInitializeUIState, (): PayBillUiState => ({})),
);

/**
 * A request keeps the accounts that are already there, so they stay visible during a reload, and
 * drops the error. A failure does the reverse: it leaves the error and no accounts.
 */
const payBillAccounts = createReducer<PayBillAccountsState>(
  {},
  on(actions.loadPayBillAccountsRequest, ({ accounts }): PayBillAccountsState => ({ accounts })),
  on(actions.loadPayBillAccountsResponse, (_, { payload }): PayBillAccountsState => ({ accounts: payload })),
  on(actions.loadPayBillAccountsFailed, (_, { error }): PayBillAccountsState => ({ error })),
  on(actions.clearPayBillAccounts, (): PayBillAccountsState => ({})),
);

/**
 * Same rules as for the accounts: old values survive a new request but not a failure.
 */
const defaultValues = createReducer<PayBillDefaultValuesState>(
  {},
  on(actions.loadPayBillDefaultValuesRequest, ({ values }): PayBillDefaultValuesState => ({ values })),
  on(actions.loadPayBillDefaultValuesResponse, (_, { payload }): PayBillDefaultValuesState => ({ values: payload })),
  on(actions.loadPayBillDefaultValuesFailed, (_, { error }): PayBillDefaultValuesState => ({ error })),
  on(actions.clearPayBillDefaultValues, (): PayBillDefaultValuesState => ({})),
);

/**
 * Without a `creditor` no lookup is expected, so a late response changes nothing. Choosing a
 * destination without a bill leads back here too, because its undefined card type and number
 * differ from the stored ones.
 */
const noCreditor: PayBillCreditorState = {};

/** Clears the name when another bill is chosen, and ignores an answer that arrives afterwards. */
const creditor = createReducer(
  noCreditor,
  on(actions.loadPayBillCreditorRequest, (_, { payload }): PayBillCreditorState => ({ creditor: payload })),
  on(actions.loadPayBillCreditorResponse, (state, { payload }) =>
    state.creditor ? { ...state, name: payload.name } : state,
  ),
  on(selectedDestination, (state, { destination: { payBill: bill } }) =>
    bill?.cardType === state.creditor?.cardType && bill?.creditorId === state.creditor?.creditorId ? state : noCreditor,
  ),
  on(actions.clearPayBillCreditor, () => noCreditor),
);

/**
 * The same marks that the effect gives to loaded recipients, so an added row behaves like the
 * others.
 */
const unmarked = { selected: false, disabled: false, deleting: false };
/**
 * Has no `recipients` at all, which differs from an empty list: a saved recipient is appended to
 * an empty list, but ignored while none is loaded.
 */
const notLoaded: PayBillSavedRecipientsState = { isLoading: false, hasError: false };

/**
 * A request or a failed load keeps the old rows, and `hasError` stays set until a load succeeds. A
 * response starts from `notLoaded`, which resets both flags, and replaces the rows together with
 * their marks.
 */
const payBillSavedRecipients = createReducer(
  notLoaded,
  on(actions.loadPayBillSavedRecipientsRequest, (state): PayBillSavedRecipientsState => ({
    ...state,
    isLoading: true,
  })),
  on(actions.loadPayBillSavedRecipientsResponse, (_, { payload }): PayBillSavedRecipientsState => ({
    ...notLoaded,
    recipients: payload,
  })),
  on(actions.loadPayBillSavedRecipientsFailed, (state): PayBillSavedRecipientsState => ({
    ...state,
    isLoading: false,
    hasError: true,
  })),
  on(actions.addPayBillSavedRecipientResponse, (state, { payload }): PayBillSavedRecipientsState =>
    state.recipients && payload?.id
      ? { ...state, recipients: [...state.recipients, { ...payload, ...unmarked }] }
      : state,
  ),
  on(actions.deletePayBillSavedRecipientRequest, (state, { payload }) =>
    mark(state, payload, { disabled: true, deleting: true }),
  ),
  on(actions.deletePayBillSavedRecipientFailed, (state, { payload }) =>
    mark(state, payload, { disabled: false, deleting: false }),
  ),
  on(actions.deletePayBillSavedRecipientResponse, (state, { payload }): PayBillSavedRecipientsState => ({
    ...state,
    recipients: state.recipients?.filter(({ id }) => id !== payload.id),
  })),
);

/**
 * Copies the row with this id and leaves the other rows as the same objects. An unknown id changes
 * no row, and a list that isn't loaded stays undefined. The constant may stand below the reducer
 * that uses it, because the handlers run only when an action arrives.
 */
const mark = (
  state: PayBillSavedRecipientsState,
  { id }: PayBillSavedRecipient,
  flags: Partial<PayBillSavedRecipient>,
): PayBillSavedRecipientsState => ({
  ...state,
  recipients: state.recipients?.map((each) => (each.id === id ? { ...each, ...flags } : each)),
});

/**
 * Follows what the camera has reported, not what was asked of it: a failed start or close leaves
 * the flag as it was. `PayBillScannerService` refuses its calls by this flag, so a wrong value
 * blocks them until `payBillScannerSetIsActiveSuccess` corrects it.
 */
const scanner = createReducer<ScannerState>(
  { isActive: false },
  on(actions.payBillScannerActivateSuccess, (): ScannerState => ({ isActive: true })),
  on(actions.payBillScannerCloseSucess, (): ScannerState => ({ isActive: false })),
  on(actions.payBillScannerSetIsActiveSuccess, (_, { isActive }): ScannerState => ({ isActive })),
);

/** The reducers for bills in the store's feature "micro". */
export const payBillSlices = {
  payBill,
  payBillUi,
  payBillAccounts,
  defaultValues,
  creditor,
  payBillSavedRecipients,
  scanner,
};
