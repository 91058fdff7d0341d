import type { Amount } from '@tx-q7700/corvelle-sdk';
import type { DestinationType } from '../destination';

export interface IntroductionViewBundle {
  /** The bank's web page about disputes, which also has the form. */
  readonly url: string;
  readonly hotline: string;
  readonly serviceFeePriceListUrl: string;
  /** Whether to warn the customer that an unjustified dispute costs a fee. */
  readonly displayServiceFeeAlert: boolean;
}

/** The details of a transaction that a list shows. */
export interface ShownTransaction {
  readonly transactionText: string;
  /** "dd.MM.yyyy". */
  readonly bookingDate: string;
  readonly transactionAmount: Amount;
}

export interface CardTransactionDetails {
  /** "bodilyChipPinUse" if the customer paid with the card in the shop, otherwise for example "internetUse". */
  readonly cardUseType: string;
  readonly logId: string;
}

/** The bank stores the dispute under `publicId` and `transactionId`. */
export interface TransactionDetails extends ShownTransaction {
  readonly transactionId: string;
  readonly publicId: string;
  readonly isCardTransaction: boolean;
  readonly cardTransactionDetails?: CardTransactionDetails | null;
}

export interface DestinationInformative {
  readonly heading: string;
  readonly subheading: string;
  readonly bankUrl?: string;
}

export interface InitialDestination {
  readonly initialDestination: DestinationType;
  readonly initialDestinationInformative?: DestinationInformative | null;
}

export interface NextDestination {
  readonly nextDestination: DestinationType;
}

export interface PreviousDestinationRequest {
  readonly publicId: string;
  readonly transactionId: string;
  readonly currentDestination: DestinationType;
}

export interface Category {
  readonly categoryId: string;
  readonly title: string;
}

export interface CategoryRequest {
  readonly publicId: string;
  readonly transactionId: string;
  readonly categoryId: string;
}

export interface ListedTransaction extends ShownTransaction {
  readonly transactionId: string;
}

/** A part of the list. The first part contains all texts, later parts only those that have changed. */
export interface TransactionsBatch {
  readonly transactions: readonly ListedTransaction[];
  readonly heading?: string;
  readonly description?: string;
  /** Shown below the last transaction. */
  readonly smallText?: string;
  readonly moreTransactionsAvailable?: boolean;
  readonly loadOnDemandEnabled?: boolean;
}
