/**
 * Ways to round; the two half modes differ only in ties, which go towards positive or negative
 * infinity.
 */
export enum RoundingMode {
  Floor = 'Floor',
  RoundHalfUp = 'RoundHalfUp',
  RoundHalfDown = 'RoundHalfDown',
  Ceil = 'Ceil',
}
