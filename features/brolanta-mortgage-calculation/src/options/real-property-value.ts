/** What a property is worth, in kroner. */
export interface RealPropertyValue {
  /** As the partner estimates it. */
  readonly bqRealPropertyValue: number;
  /** What the calculation uses; 0 while nothing has been chosen. */
  readonly selectedRealPropertyValue: number;
}
