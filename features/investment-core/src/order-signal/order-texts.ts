import type { LocaleNumberParser, LocaleNumberValidators } from '@tx-q7700/kit';
import type { OngoingTrade } from '../gateway';

const NUMBERS = /\d+(?:[.,]\d+)*/g;
/** Amounts say what an order costs, and not how much of the security it is about. */
const CURRENCY = /\b(?:[A-Z]{3}|kr)\b/;

/**
 * The bank tells only in texts what an open order stands at, such as "25 stk." and "Limit 310,00 DKK". What can't be read
 * without a doubt is for the customer to say.
 */
export function readOrder(
  { amountText, priceText }: Pick<OngoingTrade, 'amountText' | 'priceText'>,
  parser: LocaleNumberParser,
  rules: LocaleNumberValidators,
): { quantity: number | null; price: number | null } {
  const only = (text: string | null) => {
    const numbers = text?.match(NUMBERS) ?? [];
    return numbers.length === 1 ? numbers[0] : '';
  };
  const [quantity, price] = [only(amountText), only(priceText)];
  return {
    quantity:
      rules.isValidIntegerNumber(quantity, false) && !CURRENCY.test(amountText)
        ? parser.parseFromString(quantity)
        : null,
    price: rules.isValidDecimalNumber(price, false) ? parser.parseFromString(price) : null,
  };
}
