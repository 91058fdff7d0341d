/** A line of the card of a loan on offer. */
export interface CardRow {
  readonly label: string;
  readonly value: string | null | undefined;
  readonly testId: string;
  /** The value is a number of years. */
  readonly labelYear?: boolean;
  readonly showDivider?: boolean;
}
/** So many cards beyond the one in view are built already, for who goes on quickly. */
export const LOOK_AHEAD = 3;
