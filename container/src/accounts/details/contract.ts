/*
 * Defines the actions of the transaction details page, the state that the page keeps and the
 * selector that reads it. One of the two initialize actions starts a visit, a response or failure
 * brings the outcome of loading, and a closed action ends it. Related requests share their
 * outcome: creating, updating and deleting a comment have one response and one failure between
 * them, and so do the changes to the parts of a posting.
 */
import { createAction, createSelector, props } from '@ngrx/store';
import { createErrorAction, errorProps } from '../../core/contract';
import { getTransactionsState, type TransactionDetailsState, type TransactionEntity } from '../contract';
import type { TransactionDetails } from '../requests/transaction-details.service';
import type { AttachmentLink } from '../requests/transactions-endpoints';

/** The route parameter of a transaction whose account is in another bank. */
export const EXTERNAL_PARAMETER = 'external';

/**
 * Identifies the payment to cancel by both its transaction id and its posting id, which are
 * separate values. Just `sysId` and `agreementNumber` may be left out.
 */
interface CancelTransaction {
  transactionId: string;
  postingId: string;
  sysId?: string;
  agreementNumber?: string;
  date: number;
  isPaymentService: boolean;
}

/** The part of a transaction's amount that the customer moves to another category. */
export interface SplitTransaction {
  /**
   * Never 0 when it comes from the category card, which treats 0 as a missing amount.
   */
  amount: number;
  /**
   * From the category card this is the draft, the part that has no id yet, and not the transaction
   * that is being split.
   */
  splitTransaction: TransactionEntity;
}

/**
 * Not passed to `showAttachmentFailed`, so that failure keeps the default behaviour of
 * `createErrorAction`.
 */
const silent = { showNotification: false }; // the page itself shows the error

/**
 * A comment is nested in the requests but flat in the response: `{ transactionComment: { comment:
 * 'Rent' } }` is answered with `{ comment: 'Rent' }` beside the transaction's id. The response
 * requires a comment, so an answer to a deletion has to supply a string too. Failures of comments,
 * parts and loading carry the id they belong to, which lets a handler ignore one that concerns
 * another transaction. `splitTransactionsResponse` carries the whole list of parts, so a handler
 * can replace the old list instead of merging into it.
 */
export const TransactionDetailsActions = {
  initializeInternal: createAction(
    '[Micro/Transaction/Details] Initialize Internal',
    props<{ transactionId: string }>(),
  ),
  initializeExternal: createAction(
    '[Micro/Transaction/Details] Initialize External',
    props<{ transactionId: string }>(),
  ),
  transactionDetailsResponse: createAction(
    '[Micro/Transaction/Details] Transaction Details Response',
    /** `parts` are all parts of the posting, if it is split. */
    props<{ details: TransactionDetails; parts?: readonly TransactionEntity[] }>(),
  ),
  transactionDetailsFailed: createErrorAction(
    '[Micro/Transaction/Details] Transaction Details Failed',
    errorProps<{ transactionId: string; error: unknown }>(),
    silent,
  ),
  transactionDetailsClosed: createAction('[Micro/Transaction/Details] Transaction Details Closed'),

  updateTransactionBalancedRequest: createAction(
    '[Micro/Transaction/Details] Update Transaction Balanced Request',
    props<{ balanced: boolean; id: string; postingId: string }>(),
  ),
  cancelTransactionRequest: createAction(
    '[Micro/Transaction/Details] Cancel Transaction Request',
    props<CancelTransaction>(),
  ),
  cancelTransactionResponse: createAction(
    '[Micro/Transaction/Details] Cancel Transaction Response',
    props<{ transactionId: string }>(),
  ),
  cancelTransactionFailed: createErrorAction(
    '[Micro/Transaction/Details] Cancel Transaction Failed',
    errorProps<{ error: unknown }>(),
    silent,
  ),
  /** Lets the customer approve a held payment; the transfers folder handles this action. */
  showSmsVerification: createAction('[Micro/Transaction/Details] Show Sms Verification'),

  commentFocused: createAction('[Micro/Transaction/Details] Comment Focused'),
  createTransactionCommentRequest: createAction(
    '[Micro/Transaction/Details] Create Transaction Comment Request',
    props<{ transactionId: string; transactionComment: { comment: string } }>(),
  ),
  updateTransactionCommentRequest: createAction(
    '[Micro/Transaction/Details] Update Transaction Comment Request',
    props<{ transactionId: string; transactionComment: { comment: string } }>(),
  ),
  deleteTransactionCommentRequest: createAction(
    '[Micro/Transaction/Details] Delete Transaction Comment Request',
    props<{ transactionId: string }>(),
  ),
  transactionCommentResponse: createAction(
    '[Micro/Transaction/Details] Transaction Comment Response',
    props<{ transactionId: string; comment: string }>(),
  ),
  transactionCommentFailed: createErrorAction(
    '[Micro/Transaction/Details] Transaction Comment Failed',
    errorProps<{ transactionId: string; error: unknown }>(),
    silent,
  ),

  splitClicked: createAction(
    '[Micro/Transaction/Details] Split Clicked',
    props<{ parentSplitTransaction: TransactionEntity }>(),
  ),
  removeTempSplit: createAction('[Micro/Transaction/Details] Remove Temp Split'),
  splitTransactionSubmitted: createAction(
    '[Micro/Transaction/Details] Split Transaction Submitted',
    props<SplitTransaction>(),
  ),
  deleteSplitTransactionClicked: createAction(
    '[Micro/Transaction/Details] Delete Split Transaction Clicked',
    props<{ splitTransaction: TransactionEntity }>(),
  ),
  deleteAllSplitTransactionsClicked: createAction(
    '[Micro/Transaction/Details] Delete All Split Transactions Clicked',
    props<{ splitTransactions: readonly TransactionEntity[] }>(),
  ),
  /** `transactions` are all parts of the posting after the change. */
  splitTransactionsResponse: createAction(
    '[Micro/Transaction/Details] Split Transactions Response',
    props<{ postingId: string; transactions: readonly TransactionEntity[] }>(),
  ),
  splitTransactionsFailed: createErrorAction(
    '[Micro/Transaction/Details] Split Transactions Failed',
    errorProps<{ postingId: string; error: unknown }>(),
    silent,
  ),

  showAttachmentRequest: createAction(
    '[Micro/Transaction/Details] Show Attachment Request',
    props<{ link: AttachmentLink }>(),
  ),
  showAttachmentFailed: createErrorAction(
    '[Micro/Transaction/Details] Show Attachment Failed',
    errorProps<{ error: unknown }>(),
  ),
  attachmentMessageLandscapeShown: createAction('[Micro/Transaction/Details] Attachment Message Landscape Shown'),
} as const;

/** The state that the details page adds to the transactions store. */
export interface ShownTransactionState extends TransactionDetailsState {
  /**
   * Optional like the fields below, because the state can exist before any transaction has been
   * opened.
   */
  transactionId?: string;
  isExternal?: boolean;
  isLoadingDetails?: boolean;
  /**
   * Absent until details have arrived, so readers must handle undefined, as the landscape message
   * does with its empty text.
   */
  details?: TransactionDetails;
}
/**
 * The cast adds the page's own fields to the type that the transactions store declares; nothing
 * checks them at runtime, which is why they are all optional. The result is undefined while the
 * transactions state or its details part is absent. NgRx memoizes the selector, so it is computed
 * anew only when the transactions state changes.
 */
export const getShownTransactionState = createSelector(
  getTransactionsState,
  (state) => state?.transactionDetailsState as ShownTransactionState | undefined,
);
