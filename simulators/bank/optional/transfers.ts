/*
 * Maps request patterns for transfers, bills, recurring payments and currencies to the paths of
 * optional fields in their answers. Two helpers describe the two shapes of account that most lists
 * of accounts use, and constants hold the names that several steps of a payment share. The entries
 * combine these with names of their own.
 */
import type { Optional } from '.';

/**
 * The path must include "[]" if the accounts are in an array: "availableAccounts[]" gives
 * "availableAccounts[].disposalAmount", and "[]" gives "[].disposalAmount" for an answer that is
 * itself an array.
 */
const account = (path: string) =>
  ['accountOwnerName', 'disposalAmount', 'isOverdraft', 'shadowAccounts', 'showAmountAtDisposal'].map(
    (field) => `${path}.${field}`,
  );
/**
 * Accounts of this shape name the owner `ownerName` instead of `accountOwnerName`, and `balance`
 * is an object here, so the optional part is "balance.overdraft". The two helpers can't replace
 * each other.
 */
const pickerAccount = (path: string) =>
  ['ownerName', 'balance.overdraft', 'shadowAccounts', 'showAmountAtDisposal'].map((field) => `${path}.${field}`);
const statementText = ['source.message', 'source.maxLength', 'destination.message', 'destination.maxLength'];
/**
 * Shared by the validation of transfers and of bills. Recurring transfers list their own names,
 * because they have `orderId` and no `newDate`.
 */
const validation = ['errorMessage', 'messageEnum', 'newDate'];
/**
 * Confirming a transfer, asking for its status and asking for the status of a recurring transfer
 * use this same array, so a change here affects all three.
 */
const status = ['explainPageLink', 'message', 'messageEnum', 'messagePhoneNumber', 'paymentId'];

export const optional: Optional = {
  'GET …/transfer2/sources': [...account('availableAccounts[]'), 'defaultAccount'],
  'GET …/transfer2/destinations': [...account('[]'), '[].balance'],
  'POST …/transfer2/defaultvalues': [
    ...statementText,
    'bankHolidays',
    'currentDate',
    'messageValidationRegex',
    'recipientDate',
  ],
  'POST …/transfer2/clearingTimeOptions': [
    'clearingTimeOptions[].fallbackMode',
    'clearingTimeOptions[].fee',
    'clearingTimeOptions[].recipientDate',
    'proposedTransferDate',
  ],
  'POST …/transfer2/validate': [...validation, 'recipientDate'],
  'POST …/transfer2/confirm': status,
  'POST …/transfer2/status': status,
  'GET …/transfer2/bank/…': ['bankName'],

  'GET …/paybill/accounts': pickerAccount('[]'),
  'GET …/paybill/defaultvalues': [
    'bankHolidays',
    'currentDate',
    'messageValidationRegex',
    'remittanceInformationMaxLength',
  ],
  'GET …/paybill/creditor/…': ['creditorName'],
  'POST …/paybill/validate': [...validation, 'creditorName', 'fee'],
  'POST …/paybill/status': ['messageEnum'],

  'GET …/recurringpayments/transfer/sourceaccounts': account('[]'),
  'GET …/recurringpayments/transfer/destinationaccounts': [...account('[]'), '[].balance'],
  'GET …/recurringpayments/transfer/intervaltypes': ['disabledDates', 'intervalTypes[].calendarOptions.selectedDate'],
  'POST …/recurringpayments/transfer/validate': ['errorMessage', 'messageEnum', 'orderId'],
  'POST …/recurringpayments/transfer/status': status,
  'GET …/micro/recurringpayments': [
    'createFixedTransferAllowed',
    'createPaymentServiceAllowed',
    'loans[].fromAccount.shadowAccountName',
    'paymentServices[].account.shadowAccountName',
    'paymentServices[].cancellationDate',
    'paymentServices[].customerAgreementName',
    'paymentServices[].status',
    'transfers[].account.shadowAccountName',
  ],
  'GET …/transfer/details/…': ['detailLines', 'nextDate'],
  'DELETE …/recurringpayments/transfer/…': ['messageEnum'],
  'POST …/recurringpayments/loan/details': ['detailLines', 'nextDate'],

  'GET …/recurringpayments/bs/accounts/…': ['accountOwner', 'availableAmount', 'overdraft', 'shadowAccounts'].map(
    (field) => `accounts[].${field}`,
  ),
  'GET …/recurringpayments/bs/v2/accounts': pickerAccount('accounts[]'),
  'GET …/recurringpayments/bs/creditor/…': ['creditorName'],
  'POST …/recurringpayments/bs/directdebitagreement': ['ownersWithoutDebitAgreement'],

  'GET …/currency/currencies': ['currencies[].meanRate', 'disclaimer', 'updated'],

  'POST …/micro/suspicious-payment/details': ['mobileNumber'],
  'POST …/micro/suspicious-payment/approve': ['lastUpdatePayment', 'lastUpdateSuspPayment'],
};
