/** The highest amount that can be typed, in kroner; a key that would lead above it does nothing. */
export const HIGHEST_AMOUNT = 99_999_999;

/** What is no number counts as 0. */
export const toAmount = (value: unknown) => Number(value) || 0;
