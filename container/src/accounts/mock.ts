/*
 * Maps each HTTP method to a list of URL patterns with their answers. An answer is either a fixed
 * body or a create function that works it out from the request. The create functions come from two
 * modules, one for accounts and one for transactions, and what a write changes there shows in
 * later reads. Patterns taken from TransactionsEndpoints follow that definition, while those
 * written out here as strings have to be kept in step with the requests by hand. The PDF
 * attachment is built once, when this module loads, and is given as base64 text.
 */
import { toPdf } from '@tx-q7700/corvelle-sdk/mock';
import type { MockData, SpecificMockResponse } from '../mock/contract';
import * as accounts from './mock/account-answers';
import * as answers from './mock/answers';
import { TransactionsEndpoints, transactionsPath } from './requests/transactions-endpoints';

/**
 * An entry passes on either a whole urlPatternRegExs group or one pattern picked from it by name,
 * as for the comment and for UPDATE_BALANCED.
 */
const endpoints = TransactionsEndpoints;
/**
 * Serves POST, PUT and DELETE. The first two lead to the same updateComment, which overwrites the
 * comment whether or not there was one, so creating and changing need no separate handling. DELETE
 * uses the same pattern and differs only in its handler.
 */
const comment = endpoints.transactionComment.urlPatternRegExs.TRANSACTION_COMMENT;
/**
 * Has no ending of its own, because its two uses add different ones. Reading adds an escaped
 * question mark and so needs a query behind the address, while writing adds a dollar sign and
 * matches only where the address ends: "orderandvisibility?x=1" fits the first and
 * "orderandvisibility" the second.
 */
const accountSettings = 'cvx/micro/accounts/orderandvisibility';
/**
 * Shared by the three comment entries, next to their default answers, so that saving and deleting
 * can fail in the same way. It is a fixed body and calls no handler, which leaves the stored
 * comment as it was. The error comes after 2000 ms, so the app spends two seconds waiting first.
 */
const failingComment: SpecificMockResponse = {
  userid: 'Transaction Details: Save or Delete Transaction Comment Fails',
  response: {
    status: 500,
    body: { status: 500, detail: 'internal server error' },
    delayInMs: 2000,
    mockInfo: { description: 'Updating transaction fails.' },
  },
};

/** The mock answers for accounts and transactions. */
export const microMockData: MockData = {
  GET: [
    {
      urlPatternRegEx: endpoints.accountList.urlPatternRegExs,
      defaultResponse: { create: accounts.readAccounts },
    },
    {
      urlPatternRegEx: 'cvx/micro/accounts/frontpage/external-accounts$',
      defaultResponse: { create: accounts.readExternalAccounts, delayInMs: 2000 },
    },
    {
      urlPatternRegEx: endpoints.accountDetails.urlPatternRegExs,
      defaultResponse: { create: accounts.readAccount },
    },
    { urlPatternRegEx: 'cvx/micro/accounts/[^/]+/details$', defaultResponse: { create: accounts.readDetails } },
    { urlPatternRegEx: 'cvx/micro/accounts/[^/]+/editNameAllowed$', defaultResponse: { create: accounts.mayRename } },
    { urlPatternRegEx: `${accountSettings}\\?`, defaultResponse: { create: accounts.readSettings } },
    {
      urlPatternRegEx: endpoints.bookedTransactionList.urlPatternRegExs,
      defaultResponse: { create: answers.bookedPage },
    },
    {
      urlPatternRegEx: endpoints.transactionsSummary.urlPatternRegExs,
      defaultResponse: { create: answers.summary },
    },
    {
      urlPatternRegEx: endpoints.transactionDetails.urlPatternRegExs,
      defaultResponse: { create: answers.details },
    },
    { urlPatternRegEx: endpoints.upcomingTransactions.urlPatternRegExs, defaultResponse: { create: answers.upcoming } },
    { urlPatternRegEx: endpoints.reservedTransactions.urlPatternRegExs, defaultResponse: { create: answers.reserved } },
    {
      urlPatternRegEx: endpoints.attachmentPdf.urlPatternRegExs,
      defaultResponse: { body: btoa(String.fromCharCode(...toPdf('Bilag til posteringen'))) },
    },
    {
      urlPatternRegEx: endpoints.getTransactionCategories.urlPatternRegExs,
      defaultResponse: { create: answers.categories },
    },
    {
      urlPatternRegEx: endpoints.viewSettings.getViewSettings.urlPatternRegExs,
      defaultResponse: { create: answers.readViewSettings },
    },
    {
      urlPatternRegEx: `${transactionsPath}/export/`,
      defaultResponse: { create: answers.exportedList },
    },
    {
      urlPatternRegEx: endpoints.spending.consent.status.urlPatternRegExs,
      defaultResponse: { create: answers.readConsent },
    },
  ],
  POST: [
    { urlPatternRegEx: `${accountSettings}$`, defaultResponse: { create: accounts.writeSettings } },
    { urlPatternRegEx: 'accounts/shadowaccount/[^/]+/create$', defaultResponse: { create: accounts.createPart } },
    { urlPatternRegEx: 'accounts/shadowaccount/[^/]+/rename$', defaultResponse: { create: accounts.renamePart } },
    {
      urlPatternRegEx: endpoints.transactions.urlPatternRegExs,
      defaultResponse: { create: answers.bookedPageOfAccounts },
    },
    {
      urlPatternRegEx: comment,
      defaultResponse: { create: answers.updateComment },
      specificResponses: [failingComment],
    },
    { urlPatternRegEx: endpoints.splitTransaction.post.urlPatternRegExs, defaultResponse: { create: answers.split } },
    {
      urlPatternRegEx: endpoints.spending.consent.update.urlPatternRegExs,
      defaultResponse: { create: answers.writeConsent },
    },
  ],
  PUT: [
    {
      urlPatternRegEx: comment,
      defaultResponse: { create: answers.updateComment },
      specificResponses: [failingComment],
    },
    {
      urlPatternRegEx: endpoints.updateTransactionCategory.urlPatternRegExs,
      defaultResponse: { create: answers.updateCategory },
    },
    { urlPatternRegEx: `${transactionsPath}/accounts/card?.*`, defaultResponse: { status: 204, body: {} } },
    {
      urlPatternRegEx: endpoints.updateMultipleTransactionCategories.urlPatternRegExs,
      defaultResponse: { create: answers.updateCategories },
    },
    {
      urlPatternRegEx: endpoints.viewSettings.putViewSettings.urlPatternRegExs,
      defaultResponse: { create: answers.writeViewSettings },
    },
    {
      urlPatternRegEx: endpoints.updateBalanced.urlPatternRegExs.UPDATE_BALANCED,
      defaultResponse: { create: answers.updateBalanced },
    },
  ],
  PATCH: [{ urlPatternRegEx: endpoints.accountDetails.urlPatternRegExs, defaultResponse: { create: accounts.rename } }],
  DELETE: [
    {
      urlPatternRegEx: comment,
      defaultResponse: { create: answers.deleteComment },
      specificResponses: [failingComment],
    },
    {
      urlPatternRegEx: endpoints.splitTransaction.delete.urlPatternRegExs,
      defaultResponse: { create: answers.deleteSplits },
    },
    { urlPatternRegEx: endpoints.cancelTransaction.urlPatternRegExs, defaultResponse: { create: answers.cancel } },
  ],
};
