/** The constants of Google's wallet. */
export class TapAndPayConstants {
  /**
   * Providers and networks are numbered separately. Visa is 4 in both lists, but Discover is
   * provider 5 and network 2, and Amex is provider 2 and network 1, so a number from one list must
   * not be looked up in the other.
   */
  static readonly TOKEN_PROVIDER_AMEX = 2;
  static readonly TOKEN_PROVIDER_MASTERCARD = 3;
  static readonly TOKEN_PROVIDER_VISA = 4;
  static readonly TOKEN_PROVIDER_DISCOVER = 5;
  static readonly TOKEN_PROVIDER_EFTPOS = 6;
  static readonly TOKEN_PROVIDER_INTERAC = 7;
  static readonly TOKEN_PROVIDER_OBERTHUR = 8;
  static readonly TOKEN_PROVIDER_PAYPAL = 9;
  static readonly TOKEN_PROVIDER_JCB = 13;
  static readonly TOKEN_PROVIDER_ELO = 14;
  static readonly TOKEN_PROVIDER_GEMALTO = 15;
  static readonly TOKEN_PROVIDER_MIR = 16;

  /**
   * A wallet token carries its network as one of these numbers, while a payment card carries the
   * name, such as `CARD_NETWORK_VISA`. Finding a card's token therefore needs the step from name
   * to 4.
   */
  static readonly CARD_NETWORK_AMEX = 1;
  static readonly CARD_NETWORK_DISCOVER = 2;
  static readonly CARD_NETWORK_MASTERCARD = 3;
  static readonly CARD_NETWORK_VISA = 4;
  static readonly CARD_NETWORK_INTERAC = 5;
  static readonly CARD_NETWORK_PRIVATE_LABEL = 6;
  static readonly CARD_NETWORK_EFTPOS = 7;
  static readonly CARD_NETWORK_MAESTRO = 8;
  static readonly CARD_NETWORK_ID = 9;
  static readonly CARD_NETWORK_QUICPAY = 10;
  static readonly CARD_NETWORK_JCB = 11;
  static readonly CARD_NETWORK_ELO = 12;
  static readonly CARD_NETWORK_MIR = 13;

  static readonly TOKEN_STATE_UNTOKENIZED = 1;
  static readonly TOKEN_STATE_PENDING = 2;
  static readonly TOKEN_STATE_NEEDS_IDENTITY_VERIFICATION = 3;
  static readonly TOKEN_STATE_SUSPENDED = 4;
  static readonly TOKEN_STATE_ACTIVE = 5;
  static readonly TOKEN_STATE_FELICA_PENDING_PROVISIONING = 6;
}

/** The card networks that the app can add to the wallet. */
export enum GooglePayCardNetwork {
  /**
   * The member names are the texts that a card holds in `cardNetworkGoogle`, so renaming one
   * breaks the match. A numeric enum also has its numbers as keys: looking up '4' gives a name,
   * although '4' isn't a valid network.
   */
  CARD_NETWORK_AMEX = TapAndPayConstants.CARD_NETWORK_AMEX,
  CARD_NETWORK_DISCOVER = TapAndPayConstants.CARD_NETWORK_DISCOVER,
  CARD_NETWORK_MASTERCARD = TapAndPayConstants.CARD_NETWORK_MASTERCARD,
  CARD_NETWORK_QUICPAY = TapAndPayConstants.CARD_NETWORK_QUICPAY,
  CARD_NETWORK_PRIVATE_LABEL = TapAndPayConstants.CARD_NETWORK_PRIVATE_LABEL,
  CARD_NETWORK_VISA = TapAndPayConstants.CARD_NETWORK_VISA,
}

export enum GooglePayTokenServiceProvider {
  /**
   * `TOKEN_PROVIDER_MIR` has a constant but no member here, so a card with that provider is
   * refused.
   */
  TOKEN_PROVIDER_AMEX = TapAndPayConstants.TOKEN_PROVIDER_AMEX,
  TOKEN_PROVIDER_DISCOVER = TapAndPayConstants.TOKEN_PROVIDER_DISCOVER,
  TOKEN_PROVIDER_JCB = TapAndPayConstants.TOKEN_PROVIDER_JCB,
  TOKEN_PROVIDER_MASTERCARD = TapAndPayConstants.TOKEN_PROVIDER_MASTERCARD,
  TOKEN_PROVIDER_VISA = TapAndPayConstants.TOKEN_PROVIDER_VISA,
}

/** The error codes of the wallet. */
export enum TapAndPayErrorCode {
  /**
   * The plugin can reject with the bare number, not with an `Error`, so there may be no `message`
   * to read.
   */
  TAP_AND_PAY_NO_ACTIVE_WALLET = 15002,
  TAP_AND_PAY_TOKEN_NOT_FOUND = 15003,
  TAP_AND_PAY_INVALID_TOKEN_STATE = 15004,
  TAP_AND_PAY_ATTESTATION_ERROR = 15005,
  TAP_AND_PAY_UNAVAILABLE = 15009,
}
