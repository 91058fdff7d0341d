import { createReducer, on } from '@ngrx/store';
import { withoutPayer } from './account-picker-mappers';
import * as actions from './contract';
import { initialTransferAndPayBillState as initialState, type TransferAndPayBillState } from './contract';
import type { AccountRecord, SelectedDestination, SourceAccountKey, SourceAccounts } from './records';

/** The customer's choices for a transfer or a bill. */
export const transferAndPayBillReducer = createReducer(
  initialState,
  on(actions.setOpen, (state, { isOpen }): TransferAndPayBillState => ({ ...(isOpen ? initialState : state), isOpen })),

  on(actions.loadSourceAccountsRequest, (state, { fromPublicId = state.fromPublicId }): TransferAndPayBillState => ({
    ...state,
    sourceAccounts: { isLoading: true },
    fromPublicId,
  })),
  on(actions.loadSourceAccountsResponse, (state, { sourceAccounts }): TransferAndPayBillState => ({
    ...state,
    sourceAccounts: { isLoading: false, response: sourceAccounts },
    sourceAccountKey: state.sourceAccountKey ?? chooseAccount(sourceAccounts, state.fromPublicId),
  })),
  on(actions.loadSourceAccountsFailed, (state, { error }): TransferAndPayBillState => ({
    ...state,
    sourceAccounts: { isLoading: false, error },
  })),
  on(actions.setSourceAccount, (state, { sourceAccountKey, isStandIn }) =>
    isStandIn ? { ...state, standInKey: sourceAccountKey } : payFrom(state, sourceAccountKey),
  ),
  on(actions.setSelectedSourceAccount, (state, { sourceAccount }) =>
    payFrom(state, keyOf(sourceAccount, sourceAccount.shadowAccountId?.id)),
  ),

  on(actions.loadDestinationAccountsRequest, (state): TransferAndPayBillState => ({
    ...state,
    destinationAccounts: { isLoading: true },
  })),
  on(actions.loadDestinationAccountsResponse, (state, { destinationAccounts }): TransferAndPayBillState => ({
    ...state,
    destinationAccounts: { isLoading: false, response: destinationAccounts },
  })),
  on(actions.loadDestinationAccountsFailed, (state, { error }): TransferAndPayBillState => ({
    ...state,
    destinationAccounts: { isLoading: false, error },
  })),
  on(actions.selectedDestination, (state, { destination }): TransferAndPayBillState => {
    // If another account pays instead of the chosen one, and the customer now sends money to the chosen one, the other
    // account becomes his choice.
    const { standInKey, sourceAccountKey: own } = state;
    // Example: A is chosen and B stands in for it. If the customer now picks A as the destination,
    // B becomes `sourceAccountKey`; with any other destination A stays the choice.
    const sourceAccountKey = standInKey && isPaid(destination, own) ? standInKey : own;
    const next = { ...state, destination, sourceAccountKey, standInKey: undefined };
    return destination.type === actions.TransferKind.PAY_BILL ? next : { ...next, standInKey: findStandIn(next) };
  }),
  on(actions.clearDestination, (state): TransferAndPayBillState => ({ ...state, destination: undefined })),

  on(actions.setAmount, (state, { amount }): TransferAndPayBillState => ({ ...state, amount })),
  on(actions.setSourceAccountMessage, (state, { message }): TransferAndPayBillState => ({
    ...state,
    sourceAccountMessage: message,
  })),
  on(actions.setMessageToRecipient, (state, { message }): TransferAndPayBillState => ({
    ...state,
    messageToRecipient: message,
  })),

  on(actions.errorStatusDetailsCreate, (state, { errorStatusDetails }): TransferAndPayBillState => ({
    ...state,
    errorStatusDetails,
  })),
  on(actions.prepareTransferRequest, actions.confirmTransferRequest, (state): TransferAndPayBillState => ({
    ...state,
    errorStatusDetails: undefined,
  })),
);

/**
 * `shadowAccountId` is the shadow account's `id.id`, not its public id. The property is left out
 * if no shadow account is chosen.
 */
const keyOf = ({ id: { regNo, accountNo } }: AccountRecord, shadowAccountId?: string): SourceAccountKey => ({
  regNo,
  accountNo,
  ...(shadowAccountId && { shadowAccountId }),
});

/** An account can't pay itself. If the new source account is also the destination, the destination is cleared. */
function payFrom(state: TransferAndPayBillState, sourceAccountKey: SourceAccountKey): TransferAndPayBillState {
  const destination = isPaid(state.destination, sourceAccountKey) ? undefined : state.destination;
  return { ...state, sourceAccountKey, standInKey: undefined, destination };
}

/**
 * The shadow accounts must match too, so money can move between two shadow accounts of the same
 * account. Without a key or an account number the answer is false, as for a destination that has
 * only `payBill`.
 */
function isPaid(destination: SelectedDestination | undefined, key: SourceAccountKey | undefined): boolean {
  const { regNo = '', accountNo = '', shadowAccountId } = destination ?? {};
  return (
    !!key && !!accountNo && actions.isSameAccount({ regNo, accountNo }, key) && shadowAccountId === key.shadowAccountId
  );
}

/**
 * Some accounts can pay bills but can't send transfers. If such an account is chosen, returns another one to pay from.
 */
function findStandIn({ sourceAccountKey, sourceAccounts, fromPublicId, destination }: TransferAndPayBillState) {
  const { response } = sourceAccounts;
  // Compares only the account numbers: a payer in the list counts as known whichever of its shadow
  // accounts is chosen.
  const isKnown = response?.availableAccounts.some(
    ({ id }) => sourceAccountKey && actions.isSameAccount(id, sourceAccountKey),
  );
  if (!response || isKnown) return undefined;
  const { regNo = '', accountNo = '', shadowAccountId } = destination ?? {};
  const availableAccounts = withoutPayer(response.availableAccounts, { regNo, accountNo, shadowAccountId });
  // The bank's default is kept in `response`, but it is looked up in the reduced list. If it is no
  // longer there, the choice falls to the first remaining account.
  return chooseAccount({ ...response, availableAccounts }, fromPublicId);
}

/**
 * Chooses the account that the customer came from, else the bank's default, else the first one. If it has shadow
 * accounts, one of them is chosen as well.
 */
function chooseAccount(
  { availableAccounts, defaultAccount }: SourceAccounts,
  fromPublicId: string | undefined,
): SourceAccountKey | undefined {
  const isPart = (account: AccountRecord, publicId: string | null | undefined) =>
    account.shadowAccounts?.find(({ id }) => id.publicId === publicId);
  // A public id may belong to an account or to one of its shadow accounts. In both cases the whole
  // account is returned, and `part` is worked out afterwards.
  const find = (publicId: string | null | undefined) =>
    availableAccounts.find((account) => account.id.publicId === publicId || isPart(account, publicId));

  const account = find(fromPublicId) ?? find(defaultAccount?.defaultPublicId) ?? availableAccounts.at(0);
  // Example: if `fromPublicId` is the shadow account "s2", its parent is found above and "s2" is
  // the part. If it is the parent's own id, the default shadow account is taken if it belongs to
  // this parent, else the first one.
  const part =
    account &&
    (isPart(account, fromPublicId) ??
      isPart(account, defaultAccount?.defaultShadowAccountPublicId) ??
      account.shadowAccounts?.at(0));
  // Undefined if the list is empty, so a later response can still choose a payer.
  return account && keyOf(account, part?.id.id);
}
