/** What a property is worth, in kroner. */
export interface RealPropertyValue {
  /** The value that the partner estimates. */
  readonly bqRealPropertyValue: number;
  /** What the calculation uses; 0 while nothing has been chosen. */
  readonly selectedRealPropertyValue: number;
}
