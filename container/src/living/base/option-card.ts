/** A row in the card of a loan offer. */
export interface CardRow {
  readonly label: string;
  readonly value: string | null | undefined;
  readonly testId: string;
  /** `value` is a number of years. */
  readonly labelYear?: boolean;
  readonly showDivider?: boolean;
}
/** The number of cards after the current one that are already rendered, for customers who swipe fast. */
export const LOOK_AHEAD = 3;
