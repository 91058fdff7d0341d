import { formatCurrency, getCurrencySymbol } from '@angular/common';
import { inject, Injectable, Pipe, type PipeTransform } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { I18N_CONFIGURATION_TOKEN } from '../tokens';
import { isKnown, withMinus } from './number';

export interface Amount {
  amount: number;
  currencyCode: string;
}

/** Some amounts, such as sums for a chart, have no currency. Then none is shown. */
export type AmountValue = Pick<Amount, 'amount'> & Partial<Amount>;

export interface AmountOptions {
  showCurrencyCode?: '' | 'alwaysShowCurrency' | 'showForeignCurrency' | 'showCurrencySymbol';
  /** Puts the currency after the number, as in Danish, unless this is "prefix". */
  currencyCodePosition?: '' | 'prefix' | 'postfix';
  digitsInfo?: string;
  /** Shown instead of the dash if the amount is unknown. */
  returnValueOnEmptyAmount?: string;
}

/** One record, or up to three texts in this order. An empty text keeps the default. */
export type AmountArguments =
  | [options?: AmountOptions]
  | [
      showCurrencyCode?: AmountOptions['showCurrencyCode'],
      currencyCodePosition?: AmountOptions['currencyCodePosition'],
      digitsInfo?: string,
    ];

/** Adds amounts and rounds only the result to whole øre: twelve parts of 400 add up to 400 again. */
export const sumAmounts = (amounts: readonly number[]): number =>
  Math.round(amounts.reduce((sum, amount) => sum + amount, 0) * 100) / 100;

const UNKNOWN = '–';

/** Formats an amount, by default "1.234,56" without the currency. An unknown amount gives a dash. */
export function formatAmount(
  { amount, currencyCode }: AmountValue,
  locale: string,
  presentationCurrency: string,
  ...options: AmountArguments
): string {
  const { showCurrencyCode, currencyCodePosition, digitsInfo, returnValueOnEmptyAmount } = toRecord(options);
  if (!isKnown(amount)) return returnValueOnEmptyAmount || UNKNOWN;
  const number = withMinus(formatCurrency(amount, locale, '', currencyCode, digitsInfo || undefined));
  const currency = currencyText(currencyCode, locale, presentationCurrency, showCurrencyCode);
  if (!currency) return number;
  // A no-break space keeps amount and currency on one line.
  return (currencyCodePosition === 'prefix' ? [currency, number] : [number, currency]).join('\u00a0');
}

function toRecord(options: AmountArguments): AmountOptions {
  const [first, currencyCodePosition, digitsInfo] = options;
  return typeof first === 'object' ? first : { showCurrencyCode: first, currencyCodePosition, digitsInfo };
}

/**
 * Returns the sign of a currency. "kr." keeps its full stop in English. Other countries also use "kr", so their
 * currencies get their code.
 */
export const currencySymbol = (code: string, locale: string, presentationCurrency: string): string =>
  getCurrencySymbol(code, code === presentationCurrency ? 'narrow' : 'wide', locale).replace(/^kr$/, 'kr.');

function currencyText(
  code: string | undefined,
  locale: string,
  presentationCurrency: string,
  mode: AmountOptions['showCurrencyCode'],
): string {
  if (!code) return '';
  const isForeign = code !== presentationCurrency;
  switch (mode) {
    case 'alwaysShowCurrency':
      return code;
    case 'showForeignCurrency':
      return isForeign ? code : '';
    case 'showCurrencySymbol':
      return currencySymbol(code, locale, presentationCurrency);
    default:
      return '';
  }
}

/** Shows amounts in the customer's language. */
@Injectable({ providedIn: 'root' })
export class AmountService {
  private readonly configuration = toSignal(inject(I18N_CONFIGURATION_TOKEN));

  formatAmount(amount: AmountValue | null | undefined, ...options: AmountArguments): string {
    const { presentationCurrency = '', locale = 'da' } = this.configuration() ?? {};
    return formatAmount(amount ?? { amount: NaN }, locale, presentationCurrency, ...options);
  }
}

/** Formats an amount with `AmountService.formatAmount`. */
@Pipe({ name: 'amount' })
export class AmountPipe implements PipeTransform {
  private readonly service = inject(AmountService);

  transform(amount: AmountValue | null | undefined, ...options: AmountArguments): string {
    return this.service.formatAmount(amount, ...options);
  }
}
