/** What the customer may write about a direct-debit agreement. */
export const DESCRIPTION_REGEX = '^[^<>€$]{0,32}$';
export const DESCRIPTION_MAX_LENGTH = 32;
