/*
 * Keeps what the direct debit pages know about one shown agreement and about the setup of a new
 * one. The details slice holds the bank's data next to a set of flags, and its handlers for direct
 * debit actions pass through ofShown, apart from the load action, which chooses the agreement. A
 * description is shown before the bank has answered and put back on failure, while an account
 * change stays marked as saving until the details have been read again. The setup slices are
 * independent of each other, and each starts over through its own initialize or load action.
 */
import { type ActionReducerMap, createReducer, on } from '@ngrx/store';
import { isRefused } from '@tx-q7700/corvelle-sdk';
import { overviewLoadRecurringPaymentsResponse } from '../recurring/contract';
import * as actions from './contract';
import type { BsAgreementKey, BsDetailsState, BsSigningState, DirectDebitState as State } from './contract';

/**
 * Also the base for an agreement that has ended, where hasError is the one flag set on top of it.
 */
const quiet: BsDetailsState['behaviors'] = {
  loading: false,
  saving: false,
  hasError: false,
  descriptionSaving: false,
  descriptionSaved: false,
  descriptionHasError: false,
  accountSaving: false,
  accountSaved: false,
  accountHasError: false,
};
/**
 * Merges the flags one level deeper than a plain spread, so a handler names just the flags that it
 * changes. Passing behaviors directly would drop the others.
 */
const behave = (state: BsDetailsState, change: Partial<BsDetailsState['behaviors']>): BsDetailsState => ({
  ...state,
  behaviors: { ...state.behaviors, ...change },
});
/** Ignores actions about an agreement that is no longer shown. */
const ofShown =
  <Action extends { agreement: BsAgreementKey }>(change: (state: BsDetailsState, action: Action) => BsDetailsState) =>
  (state: BsDetailsState, action: Action): BsDetailsState =>
    actions.isSameAgreement(state.agreement, action.agreement) ? change(state, action) : state;

/** True if the change has ended, but the details have not been loaded again. Only they show which account pays now. */
const isChanged = ({ accountSaving, accountSaved, accountHasError }: BsDetailsState['behaviors']) =>
  accountSaving && (accountSaved || accountHasError);
/**
 * Spread into the flags whenever a load ends, well or badly. With accountSaving and accountSaved
 * both true, accountSaving becomes false. With accountSaving alone, the change is still under way,
 * so a load that ends in between leaves it true.
 */
const haveRead = (behaviors: BsDetailsState['behaviors']) => ({
  loading: false,
  accountSaving: behaviors.accountSaving && !isChanged(behaviors),
});

/**
 * Starts as loading, so that the state before the first load action already counts as waiting.
 */
const unread: BsDetailsState = { behaviors: { ...quiet, loading: true } };
/**
 * Loading the same agreement again keeps its details visible, whereas another key starts from
 * unread. If a load fails after an account change, the details are dropped, because they would
 * still name the former account; after other failures they stay. A refused account change ends at
 * once, but an unclear one keeps accountSaving until the next load.
 */
const bsdetails = createReducer<BsDetailsState>(
  unread,
  on(actions.bsDetailsLoad, (state, { agreement }) =>
    actions.isSameAgreement(state.agreement, agreement)
      ? behave(state, { loading: true, hasError: false })
      : { ...unread, agreement },
  ),
  on(
    actions.bsDetailsLoadResponse,
    ofShown(({ behaviors }, { agreement, details }) => ({
      ...details,
      agreement,
      behaviors: { ...behaviors, ...haveRead(behaviors) },
    })),
  ),
  on(
    actions.bsDetailsLoadFailed,
    ofShown((state, { agreement }) =>
      behave(isChanged(state.behaviors) ? { agreement, behaviors: state.behaviors } : state, {
        ...haveRead(state.behaviors),
        hasError: true,
      }),
    ),
  ),

  on(
    actions.bsDetailsSaveDescription,
    ofShown((state, { description }) =>
      behave(
        { ...state, customerAgreementName: description },
        { descriptionSaving: true, descriptionSaved: false, descriptionHasError: false },
      ),
    ),
  ),
  on(
    actions.bsDetailsSaveDescriptionResponse,
    ofShown((state) => behave(state, { descriptionSaving: false, descriptionSaved: true })),
  ),
  on(
    actions.bsDetailsSaveDescriptionFailed,
    ofShown((state, { former }) =>
      behave({ ...state, customerAgreementName: former }, { descriptionSaving: false, descriptionHasError: true }),
    ),
  ),

  on(
    actions.bsDetailsSaveAccount,
    ofShown((state) => behave(state, { accountSaving: true, accountSaved: false, accountHasError: false })),
  ),
  on(
    actions.bsDetailsSaveAccountResponse,
    ofShown((state) => behave(state, { accountSaved: true })),
  ),
  on(
    actions.bsDetailsSaveAccountFailed,
    ofShown((state, { error }) => behave(state, { accountSaving: !isRefused(error), accountHasError: true })),
  ),

  on(
    actions.bsCancel,
    ofShown((state) => behave(state, { saving: true })),
  ),
  on(
    actions.bsCancelResponse,
    actions.bsCancelFailed,
    ofShown((state) => behave(state, { saving: false })),
  ),
  // An agreement that is missing in the overview has ended, so it is no longer shown. The answer to its cancellation
  // may have been lost.
  on(overviewLoadRecurringPaymentsResponse, (state, { overview }) =>
    !state.creditorName || overview.paymentServices.some((each) => actions.isSameAgreement(state.agreement, each))
      ? state
      : { agreement: state.agreement, behaviors: { ...quiet, hasError: true } },
  ),
);

// --- A new agreement -------------------------------------------------------------------------------------------------

const unchecked: State['bsAgreement'] = { behaviors: { loading: false, loaded: false, hasError: false } };
/**
 * Here loaded means that an answer has come, so it is true after a failure too, and hasError tells
 * the two apart. No handler spreads the former state, so an old error can't remain beside a new
 * agreement.
 */
const bsAgreement = createReducer<State['bsAgreement']>(
  unchecked,
  on(actions.bsAgreementInitialize, () => unchecked),
  on(actions.bsAgreementLoadRecurringPayments, () => ({ behaviors: { ...unchecked.behaviors, loading: true } })),
  on(actions.bsAgreementLoadResponse, (_, { agreement }) => ({
    ...agreement,
    behaviors: { loading: false, loaded: true, hasError: false },
  })),
  on(actions.bsAgreementLoadFailed, (_, { error }) => ({
    error,
    behaviors: { loading: false, loaded: true, hasError: true },
  })),
);

const bsMembership = createReducer<State['bsMembership']>(
  { loading: false, hasError: false },
  on(actions.bsDirectDebitAgreementInitialize, () => ({ loading: false, hasError: false })),
  on(actions.bsDirectDebitAgreementLoad, () => ({ loading: true, hasError: false })),
  on(actions.bsDirectDebitAgreementLoadResponse, (_, { membership }) => ({
    loading: false,
    hasError: false,
    membership,
  })),
  on(actions.bsDirectDebitAgreementLoadFailed, () => ({ loading: false, hasError: true })),
);

/**
 * agreementSaved has four values: false, true, 'refused' and 'unknown'. Both strings are truthy,
 * so compare with true to find out whether the agreement was saved.
 */
const unsigned: BsSigningState = {
  creatingSignBundle: false,
  signBundleCreated: false,
  signHasErrors: false,
  savingAgreement: false,
  agreementSaved: false,
  isCreatingAnother: false,
};
/**
 * Runs from creating the bundle through signing to saving the agreement. A bundle that can't be
 * created leads back to unsigned, so the customer can submit again. Later steps spread the state
 * and thereby keep signId.
 */
const bsSigning = createReducer<BsSigningState>(
  unsigned,
  on(actions.bsCreateSignBundleInitialize, () => unsigned),
  on(actions.bsCreateSignBundle, () => ({ ...unsigned, creatingSignBundle: true })),
  on(actions.bsCreateSignBundleResponse, (_, { signId }) => ({ ...unsigned, signId, signBundleCreated: true })),
  on(actions.bsCreateSignBundleFailed, () => unsigned),
  on(actions.bsSigningFailed, (state) => ({ ...state, signHasErrors: true })),
  on(actions.bsConfirmationSaveAgreement, (state) => ({
    ...state,
    signStatus: 'signed',
    savingAgreement: true,
    agreementSaved: false,
  })),
  on(actions.bsConfirmationSaveAgreementResponse, (state) => ({
    ...state,
    savingAgreement: false,
    agreementSaved: true,
  })),
  on(actions.bsConfirmationSaveAgreementFailed, (state, { error }) => ({
    ...state,
    savingAgreement: false,
    agreementSaved: isRefused(error) ? 'refused' : 'unknown',
  })),
  on(actions.bsCreateAnotherAndResetForm, (state, { payload }) => ({ ...state, isCreatingAnother: payload })),
);

const bsCreditorname = createReducer<State['bsCreditorname']>(
  '',
  // Clears the name, so that the previous creditor isn't taken for the new one.
  on(actions.bsCreditornameInitialize, actions.bsCreditornameLoad, () => ''),
  on(actions.bsCreditornameLoadResponse, (_, { creditorName }) => creditorName),
);

/**
 * Without accounts and without an error, the list is not loaded yet. Loading again drops the
 * former list, so an empty array means that the bank has answered with no accounts.
 */
const bsAccounts = createReducer<State['bsAccounts']>(
  { hasError: false },
  on(actions.bsAccountsLoad, () => ({ hasError: false })),
  on(actions.bsAccountsLoadResponse, (_, { accounts }) => ({ accounts, hasError: false })),
  on(actions.bsAccountsLoadFailed, () => ({ hasError: true })),
);

/** These reducers are part of the state of the recurring payments. */
export const directDebitSlices: ActionReducerMap<State> = {
  bsdetails,
  bsAgreement,
  bsMembership,
  bsSigning,
  bsCreditorname,
  bsAccounts,
};
