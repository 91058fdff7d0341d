import type { WalletToken } from '../wallet/google-wallet';
import { GooglePayCardNetwork, GooglePayTokenServiceProvider } from '../wallet/tap-and-pay';

/** Returns the number for a name in a numeric enum. Enums also map numbers to names, so other types are ignored. */
const numberOf = (enumeration: object, name = ''): number | undefined => {
  const value: unknown = Object.hasOwn(enumeration, name) && Reflect.get(enumeration, name);
  return typeof value === 'number' ? value : undefined;
};

/** Finds and checks cards in the phone's wallet. */
export const GooglePayTokenRules = {
  cardLastDigitsToString: (cardLastDigits: number): string => String(cardLastDigits).padStart(4, '0'),

  findTokenReferenceId(tokens: readonly WalletToken[], cardNetwork: string, lastFour: string): string {
    const network = numberOf(GooglePayCardNetwork, cardNetwork);
    const token = tokens.find((each) => each.cardNetwork === network && each.fpanLastFour === lastFour);
    if (!token) throw new Error('Token not found');
    return token.tokenReferenceId;
  },

  validateRemoveThisDeviceInput(cardNetwork?: string, tokenServiceProvider?: string, cardLastDigits?: number) {
    if (!cardNetwork || numberOf(GooglePayCardNetwork, cardNetwork) === undefined)
      throw new Error('Invalid cardNetwork');
    if (!tokenServiceProvider || numberOf(GooglePayTokenServiceProvider, tokenServiceProvider) === undefined)
      throw new Error('Invalid tokenServiceProvider');
    // 0 means that the digits are missing.
    if (!cardLastDigits || cardLastDigits < 0 || cardLastDigits > 9999) throw new Error('Invalid cardLastDigits');
    return {
      cardNetwork,
      tokenServiceProvider,
      cardLastDigits: GooglePayTokenRules.cardLastDigitsToString(cardLastDigits),
    };
  },
};
