/**
 * The views of a dispute, with the names that the bank uses. The names of the category views are also part of the
 * requests' addresses.
 */
export enum DestinationType {
  INTRODUCTION = 'introduction',
  CATEGORY = 'category',
  SUBCATEGORY = 'subcategory',
  TRANSACTIONS = 'transactions',
  WEBSITE = 'website',
  QUESTION = 'question',
  DISPUTE_COMPLETED = 'dispute-completed',
  DISPUTE_FAILED = 'dispute-failed',
  INFORMATIVE_SCREEN = 'informative-screen',
  /** Used only in the app: the bank never returns it. */
  DISPUTE_UNKNOWN = 'dispute-unknown',
}

export type CategoryType = DestinationType.CATEGORY | DestinationType.SUBCATEGORY;
