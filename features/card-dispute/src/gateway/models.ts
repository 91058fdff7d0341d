import type { Amount } from '@tx-q7700/corvelle-sdk';
import type { DestinationType } from '../destination';

export interface IntroductionViewBundle {
  /** The bank's page about disputes, with its form. */
  readonly url: string;
  readonly hotline: string;
  readonly serviceFeePriceListUrl: string;
  /** Whether the customer is warned of the fee for an unjustified dispute. */
  readonly displayServiceFeeAlert: boolean;
}

/** A transaction as a row shows it. */
export interface ShownTransaction {
  readonly transactionText: string;
  /** "dd.MM.yyyy". */
  readonly bookingDate: string;
  readonly transactionAmount: Amount;
}

export interface CardTransactionDetails {
  /** "bodilyChipPinUse" when the card was there, else such as "internetUse". */
  readonly cardUseType: string;
  readonly logId: string;
}

/** The ids are those by which the bank keeps the dispute. */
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

/** A part of the list; the first one brings all texts, a later one those that are new. */
export interface TransactionsBatch {
  readonly transactions: readonly ListedTransaction[];
  readonly heading?: string;
  readonly description?: string;
  /** Stands below the last transaction. */
  readonly smallText?: string;
  readonly moreTransactionsAvailable?: boolean;
  readonly loadOnDemandEnabled?: boolean;
}
