import { ApiIdentifier } from './api-identifier';

export interface CardDisputeOptions {
  /** The account of the transaction. */
  publicId: string;
  /** The id of the posting. */
  transactionId: string;
  /** The id of the same transaction in the list of transactions. */
  menigaTransactionId: string;
}

export interface CardDisputeApi {
  /** Lets the customer report a problem with a transaction. */
  openModal(options: CardDisputeOptions): Promise<unknown>;
}

export const CARD_DISPUTE_API = new ApiIdentifier<CardDisputeApi>('card-dispute');
