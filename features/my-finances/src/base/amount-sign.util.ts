type Entry = number | null | undefined;

/** A debt is typed without its sign, and kept with it. */
export const AmountSignUtil = {
  toPositive: (value: number) => Math.abs(value),
  /** 0 stays without a sign. */
  toNegative: (value: number) => 0 - Math.abs(value),
  toPositiveOrNull: (value: Entry) => (value == null ? null : AmountSignUtil.toPositive(value)),
  toNegativeOrNull: (value: Entry) => (value == null ? null : AmountSignUtil.toNegative(value)),
};
