/** The views of a dispute, as the bank names them; those of the categories are also parts of its addresses. */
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
  /** Never named by the bank. */
  DISPUTE_UNKNOWN = 'dispute-unknown',
}

export type CategoryType = DestinationType.CATEGORY | DestinationType.SUBCATEGORY;
