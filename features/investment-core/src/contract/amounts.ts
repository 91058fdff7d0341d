/** An instant as the gateway writes it. */
export interface GatewayDate {
  epochMilli: number;
}

/** Names an account to the gateway, which wants it back whole. */
export interface AccountIdentifier {
  publicId: string;
  [field: string]: unknown;
}
