/** The highest amount that can be typed, in kroner. Digits that would exceed it are ignored. */
export const HIGHEST_AMOUNT = 99_999_999;

/** Returns 0 for anything that isn't a number. */
export const toAmount = (value: unknown) => Number(value) || 0;
