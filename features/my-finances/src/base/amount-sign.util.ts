type Entry = number | null | undefined;

/** The customer types a debt as a positive number; it is stored as a negative one. */
export const AmountSignUtil = {
  toPositive: (value: number) => Math.abs(value),
  /** Returns 0 for 0, not -0. */
  toNegative: (value: number) => 0 - Math.abs(value),
  toPositiveOrNull: (value: Entry) => (value == null ? null : AmountSignUtil.toPositive(value)),
  toNegativeOrNull: (value: Entry) => (value == null ? null : AmountSignUtil.toNegative(value)),
};
