import type { AmountOptions } from '@tx-q7700/corvelle-sdk';

/** Options for the `amount` pipe. */
export const AmountPresets = {
  compact: { digitsInfo: '1.0-0', returnValueOnEmptyAmount: '-' },
  decimal: {
    digitsInfo: '1.2-4',
    showCurrencyCode: 'alwaysShowCurrency',
    currencyCodePosition: 'postfix',
    returnValueOnEmptyAmount: '-',
  },
} as const satisfies Record<string, AmountOptions>;
