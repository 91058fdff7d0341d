/** The value of a property, in kroner. */
export interface RealPropertyValue {
  /** The partner's estimate. */
  readonly bqRealPropertyValue: number;
  /** The value that the calculation uses; 0 if the customer has chosen none. */
  readonly selectedRealPropertyValue: number;
}
