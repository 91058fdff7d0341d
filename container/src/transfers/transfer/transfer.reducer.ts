/*
 * Keeps the state of the calls of one transfer, together with the dates, texts and options that
 * depend on them. A call goes through the same shapes: loading, then a response or an error, and
 * each shape replaces the one before it as a whole. Answers can also change the customer's
 * choices, for example when the bank moves the date. Opening the modal puts everything back to the
 * initial state, while closing it leaves the state readable.
 */
import { createReducer, on } from '@ngrx/store';
import * as actions from './contract';
import { initialTransferState as initialState, type TransferState } from './contract';
import type { SavedRecipient } from './records';

/**
 * Has neither `response` nor `error`, so setting it drops the previous answer. The request for the
 * saved recipients adds its old response again, so that the list can be read while it reloads.
 */
const loading = { isLoading: true } as const;
/**
 * For a call that hasn't been made, or whose answer no longer applies, such as the clearing times
 * after new default values are requested.
 */
const none = { isLoading: false } as const;
/**
 * Has no `response`, so an old answer isn't mistaken for a current one. The saved recipients are
 * the exception: after a failed reload, the list that was already there is kept and the error is
 * dropped.
 */
const failed = (error: unknown) => ({ isLoading: false, error });
/**
 * Has no `error`, so a successful retry also clears the failure before it.
 */
const answered = <T>(response: T) => ({ isLoading: false, response });

/** The state of the single transfer, from the choice of the recipient to the outcome. */
export const transferReducer = createReducer(
  initialState,
  on(actions.clearTransfer, (): TransferState => initialState),
  on(actions.setOpen, (state, { isOpen }): TransferState => (isOpen ? initialState : state)),

  // --- Saved recipients ----------------------------------------------------------------------------------------------
  on(actions.loadSavedRecipientsRequest, (state): TransferState => ({
    ...state,
    savedRecipients: { ...loading, response: state.savedRecipients.response },
  })),
  on(actions.loadSavedRecipientsResponse, (state, { savedRecipients }): TransferState => ({
    ...state,
    savedRecipients: answered(savedRecipients),
  })),
  on(actions.loadSavedRecipientsFailed, (state, { error }): TransferState => ({
    ...state,
    savedRecipients: state.savedRecipients.response ? answered(state.savedRecipients.response) : failed(error),
  })),
  on(actions.saveRecipientRequest, (state): TransferState => ({ ...state, saveRecipient: loading })),
  on(actions.saveRecipientResponse, (state, { savedRecipient }): TransferState => {
    // The call is marked as answered first, and the list is changed on top of that. If the list
    // isn't loaded, `changeRecipients` returns this state unchanged, and the answer is still
    // stored.
    const next = { ...state, saveRecipient: answered(savedRecipient) };
    // An answer without a recipient counts as saved but adds nothing to the list. A new recipient
    // goes to the end.
    return savedRecipient ? changeRecipients(next, (recipients) => [...recipients, savedRecipient]) : next;
  }),
  on(actions.saveRecipientFailed, (state, { error }): TransferState => ({ ...state, saveRecipient: failed(error) })),
  on(actions.saveRecipientClear, (state): TransferState => ({ ...state, saveRecipient: none })),
  on(actions.deleteSavedRecipientRequest, (state): TransferState => ({ ...state, deleteSavedRecipient: loading })),
  on(actions.deleteSavedRecipientResponse, (state, { savedRecipient }): TransferState =>
    changeRecipients({ ...state, deleteSavedRecipient: answered(savedRecipient) }, (recipients) =>
      recipients.map((each) => (each.id === savedRecipient.id ? { ...each, isDeleted: true } : each)),
    ),
  ),
  on(actions.deleteSavedRecipientFailed, (state, { error }): TransferState => ({
    ...state,
    deleteSavedRecipient: failed(error),
  })),

  // --- The customer's choices ----------------------------------------------------------------------------------------
  on(actions.defaultValuesRequest, (state): TransferState => ({
    ...state,
    defaultValues: loading,
    clearingTimeOptions: none,
    recipientDate: undefined,
  })),
  on(actions.defaultValuesResponse, (state, { defaultValues }): TransferState => {
    // This `recipientDate` belongs to `nextValidTransferDate` and to no other transfer date, so
    // the two are stored together or not at all.
    const { nextValidTransferDate, recipientDate } = defaultValues;
    // The date that the customer set himself. `transferDate` can't serve for this comparison,
    // because default values and the validation overwrite it too.
    const { chosenDate } = state;
    // With 1 July chosen, a first possible date of 1 June keeps 1 July, and one of 1 August moves
    // the transfer to 1 August. The choice itself isn't overwritten, so it counts again if a later
    // answer allows it. On the same day the default branch applies, which also supplies the
    // recipient date.
    const isLater = !!chosenDate && chosenDate.epoch > nextValidTransferDate.epoch;
    // If the customer's date wins, `recipientDate` stays undefined, as the request left it, until
    // another action supplies the one that fits.
    return {
      ...state,
      defaultValues: answered(defaultValues),
      ...(isLater ? { transferDate: chosenDate } : { transferDate: nextValidTransferDate, recipientDate }),
    };
  }),
  on(actions.defaultValuesFailed, (state, { error }): TransferState => ({ ...state, defaultValues: failed(error) })),
  on(actions.clearingTimeOptionsRequest, (state): TransferState => ({ ...state, clearingTimeOptions: loading })),
  on(actions.clearingTimeOptionsResponse, (state, { response }): TransferState => ({
    ...state,
    clearingTimeOptions: answered(response),
    // Deselect the express transfer if it is no longer offered. Otherwise the transfer could not be sent.
    isExpressTransferSelected:
      state.isExpressTransferSelected &&
      response.clearingTimeOptions.some(({ clearingTimeOptionCode }) => clearingTimeOptionCode === 'EXP'),
  })),
  on(actions.clearingTimeOptionsFailed, (state, { error }): TransferState => ({
    ...state,
    clearingTimeOptions: failed(error),
  })),
  on(actions.setExpressTransferSelected, (state, { isSelected }): TransferState => ({
    ...state,
    isExpressTransferSelected: isSelected,
  })),
  on(actions.setTransferDate, (state, { transferDate }): TransferState => ({
    ...state,
    transferDate,
    chosenDate: transferDate,
  })),
  on(actions.setRecipientDate, (state, { recipientDate }): TransferState => ({ ...state, recipientDate })),
  on(actions.setDestinationAccountMessage, (state, { message }): TransferState => ({
    ...state,
    destinationAccountMessage: message,
  })),

  // --- The steps of the transfer -------------------------------------------------------------------------------------
  on(actions.validateTransferRequest, (state): TransferState => ({ ...state, validation: loading })),
  on(actions.validateTransferResponse, (state, { response }): TransferState => ({
    ...state,
    validation: answered(response),
    ...(response.dateChanged && response.newDate && { transferDate: response.newDate }),
    ...(response.recipientDate && { recipientDate: response.recipientDate }),
  })),
  on(actions.validateTransferFailed, (state, { error }): TransferState => ({ ...state, validation: failed(error) })),
  on(actions.dismissTransferValidation, (state): TransferState => ({
    ...state,
    validation: none,
    prepare: none,
    status: none,
  })),
  on(actions.prepareTransferRequest, (state): TransferState => ({ ...state, prepare: loading, status: none })),
  on(actions.prepareTransferResponse, (state, { response }): TransferState => ({
    ...state,
    prepare: answered(response),
  })),
  on(actions.prepareTransferFailed, (state, { error }): TransferState => ({ ...state, prepare: failed(error) })),
  on(actions.confirmTransferRequest, actions.transferStatusRequest, (state): TransferState => ({
    ...state,
    status: loading,
  })),
  on(actions.confirmTransferResponse, actions.transferStatusResponse, (state, { response }): TransferState => ({
    ...state,
    status: answered(response),
  })),
  on(actions.confirmTransferFailed, actions.transferStatusFailed, (state, { error }): TransferState => ({
    ...state,
    status: failed(error),
  })),

  // --- Validation of what is typed -----------------------------------------------------------------------------------
  on(actions.validateCreditorReferenceRequest, (state): TransferState => ({ ...state, creditorReference: loading })),
  on(actions.validateCreditorReferenceResponse, (state, { response }): TransferState => ({
    ...state,
    creditorReference: answered(response),
  })),
  on(actions.validateCreditorReferenceFailed, (state, { error }): TransferState => ({
    ...state,
    creditorReference: failed(error),
  })),
  on(actions.validateAccountRequest, (state): TransferState => ({ ...state, validateAccount: { isValidating: true } })),
  on(actions.validateAccountResponse, (state, { response }): TransferState => ({
    ...state,
    validateAccount: { isValidating: false, response },
  })),
  on(actions.validateAccountFailed, (state, { error }): TransferState => ({
    ...state,
    validateAccount: { isValidating: false, error },
  })),
  on(actions.validateAccountClear, (state): TransferState => ({ ...state, validateAccount: { isValidating: false } })),
);

/** Does nothing if the recipients aren't loaded yet: the list will already include the change. */
function changeRecipients(
  state: TransferState,
  change: (recipients: readonly SavedRecipient[]) => readonly SavedRecipient[],
): TransferState {
  // Undefined before the first successful load, which is different from an empty list: an empty
  // list is changed as usual.
  const { response } = state.savedRecipients;
  // Builds new objects instead of changing the old ones, because selectors compare by reference
  // and would miss a change in place.
  return response ? { ...state, savedRecipients: answered(change(response)) } : state;
}
