/** A point in time, in the gateway's format. */
export interface GatewayDate {
  epochMilli: number;
}

/** Identifies an account. Send it back with all its fields: the gateway needs them. */
export interface AccountIdentifier {
  publicId: string;
  [field: string]: unknown;
}
