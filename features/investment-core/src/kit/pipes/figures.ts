/*
 * Turns amounts, percentages, timestamps and trade directions into text for templates. The number
 * and time pipes leave the formatting to injected services and add what depends on flags or on
 * missing input: signs, the currency and the "-" placeholder. No pipe keeps a result between
 * calls, so the output follows from the arguments and the services.
 */
import { inject, Pipe, type PipeTransform } from '@angular/core';
import type { AmountValue } from '@tx-q7700/corvelle-sdk';
import type { TradeFlowType } from '../../contract';
import { FormattingService, TimeOrDateService } from '../../shell';

/**
 * Also stands in for an empty security name in the list item and the tables, so a change here
 * shows up there too.
 */
export const MISSING = '-';

export type AmountFlag =
  'isSecurityQuote' | 'showDecimals' | 'showPositivePrefix' | 'showCurrencyPrefix' | 'showCurrencySuffix';

/** Formats an amount or a price for the investment pages. */
@Pipe({ name: 'formatAmount' })
export class FormatAmountPipe implements PipeTransform {
  private readonly formatting = inject(FormattingService);

  /**
   * With isSecurityQuote, showDecimals has no effect, because the quote formatter takes no such
   * argument.
   */
  transform(value: AmountValue | null | undefined, ...flags: AmountFlag[]): string {
    const has = (flag: AmountFlag) => flags.includes(flag);
    const number = has('isSecurityQuote')
      ? this.formatting.getFormattedQuote(value?.amount)
      : this.formatting.getFormattedAmount(value?.amount, has('showDecimals'));
    // The check is on the formatted text, so an amount of 0 is still written, while a record
    // without an amount gives "-" and no currency.
    if (!value || !number) return MISSING;
    const text = has('showPositivePrefix') ? this.formatting.getPrefix(value.amount) + number : number;
    const currency = value.currencyCode?.toUpperCase();
    // A non-breaking space keeps the currency and the amount on one line.
    if (currency && has('showCurrencyPrefix')) return `${currency}\u00a0${text}`;
    // Reached with both currency flags only if there is no currency code, since the prefix has
    // returned before.
    return currency && has('showCurrencySuffix') ? `${text}\u00a0${currency}` : text;
  }
}

export type PercentageFlag = 'hideDecimals' | 'hidePositivePrefix';

/** Formats 12.5 as "+12,50%". */
@Pipe({ name: 'formatPercentage' })
export class FormatPercentagePipe implements PipeTransform {
  private readonly formatting = inject(FormattingService);

  transform(value: number | null | undefined, ...flags: PercentageFlag[]): string {
    const text = this.formatting.getFormattedPercentage(value, flags.includes('hideDecimals'));
    if (!text) return MISSING;
    // Compares the rounded text and not the number: 0.004 is formatted as "0%" and must not become
    // "+0%".
    return flags.includes('hidePositivePrefix') || text === '0%' ? text : this.formatting.getPrefix(value) + text;
  }
}

/** The time if it is today, otherwise the date. */
@Pipe({ name: 'cx3TimeOrDate' })
export class InvestmentTimeOrDatePipe implements PipeTransform {
  private readonly timeOrDate = inject(TimeOrDateService);

  transform(timestamp: number | null | undefined): string {
    return this.timeOrDate.getFormattedTimeOrDate(timestamp) ?? MISSING;
  }
}

const tradeFlowTypeKeys: Readonly<Record<string, string>> = {
  BUY: 'investment.trade-flow-type.buy',
  SELL: 'investment.trade-flow-type.sell',
};

/** The translation key of a trade's direction. */
@Pipe({ name: 'tradeFlowTypeKey' })
export class TradeFlowTypeKeyPipe implements PipeTransform {
  transform(type: TradeFlowType): string {
    return tradeFlowTypeKeys[type] ?? type;
  }
}
