/*
 * Turns a payment into texts for the receipt: a list of labelled rows and a one-sentence
 * description. Small helpers each format one detail and return null if its data is missing, which
 * makes the row disappear. Labels are translated at the moment of the call, so texts already
 * returned don't follow a later change of language.
 */
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { AmountService, LongDatePipe, writeDate } from '@tx-q7700/corvelle-sdk';
import { toDay } from '@tx-q7700/kit';
import type { CostDistribution, Payment, ReceiptRow } from '../contract';

/**
 * A null or undefined value means that the row is left out. The label is still a translation key
 * here.
 */
type Row = readonly [labelKey: string, value: string | null | undefined, isLoud?: true];

/**
 * `satisfies` makes the compiler demand a key for each `CostDistribution`, while the wider
 * declared type allows a lookup with any string, which may give undefined.
 */
const costDistributionKeys: Readonly<Partial<Record<string, string>>> = {
  SHARED: 'create-payment.views.cost-distribution.shared.title',
  DEBTOR: 'create-payment.views.cost-distribution.debtor.title',
  CREDITOR: 'create-payment.views.cost-distribution.creditor.title',
} satisfies Record<CostDistribution, string>;

/** Describes a payment in the customer's language. */
@Injectable({ providedIn: 'root' })
export class ReceiptService {
  private readonly translate = inject(TranslateService);
  private readonly amounts = inject(AmountService);
  private readonly longDate = new LongDatePipe();

  generateReceiptKeyValue(payment: Payment): ReceiptRow[] {
    // The order here is the order of the rows on the receipt.
    const rows: readonly Row[] = [
      ['create-payment.views.details-summary.details.amount', this.displayAmount(payment), true],
      ['create-payment.views.details-summary.details.price', this.displayTransactionFee(payment)],
      [
        'create-payment.views.details-summary.details.cost-distribution',
        this.determineCostDistributionTranslation(payment),
      ],
      ['create-payment.views.details-summary.details.to-account', this.determineCreditorInformation(payment)],
      ['create-payment.views.details-summary.details.bank', this.displayBankAddress(payment)],
      ['create-payment.views.details-summary.details.receiver', payment.creditorInformation.creditor.name, true],
      ['create-payment.views.details-summary.details.date', this.displayPaymentDate(payment)],
      ['create-payment.views.details-summary.details.message', payment.creditorInformation.message],
      ['create-payment.views.details-summary.details.from-account', this.displayFromAccount(payment)],
      ['create-payment.views.details-summary.details.type', payment.transferType],
    ];
    // Compares with null instead of testing for truth, so an empty string still gives a row.
    // `flatMap` filters and maps in one pass: [] adds nothing.
    return rows.flatMap(([labelKey, value, isLoud]) =>
      value == null ? [] : [{ key: this.textOf(labelKey), value, isLoud }],
    );
  }

  /**
   * Returns "1.250,50 EUR til Jonas Berger, i dag", or "… den 4. januar 2027". Empty if the amount, the creditor or the
   * date is missing.
   */
  describePayment(payment: Payment): string {
    const { amount, creditorInformation, paymentDate } = payment;
    if (!amount || !creditorInformation.creditor.name || !paymentDate) return '';
    // Compared as text, so `paymentDate` must have the same format as the result of `toDay`. The
    // day is taken in Copenhagen, not in the time zone of the device.
    const isToday = paymentDate === toDay(new Date(), 'copenhagen');
    const date = this.longDate.transform(paymentDate);
    return this.translate.instant('create-payment.views.receipt.happened', {
      amount: this.displayAmount(payment),
      receiver: creditorInformation.creditor.name,
      day: isToday
        ? this.textOf('create-payment.views.receipt.today')
        : (this.translate.instant('create-payment.views.receipt.on-day', { date }) as string),
    }) as string;
  }

  private displayAmount({ amount }: Payment): string | null {
    return amount ? this.formatAmount(amount.amount, amount.currencyCode) : null;
  }

  private displayTransactionFee({ fee }: Payment): string | null {
    return fee ? this.formatAmount(fee.value, fee.currencyCode) : null;
  }

  /**
   * The amount arrives as text: "1250.5" becomes the number 1250.5, and "eur" becomes "EUR".
   */
  private formatAmount(amount: string, currencyCode: string): string {
    return this.amounts.formatAmount(
      { amount: Number(amount), currencyCode: currencyCode.toUpperCase() },
      { showCurrencyCode: 'alwaysShowCurrency', currencyCodePosition: 'postfix', digitsInfo: '1.2' },
    );
  }

  private determineCostDistributionTranslation({ costDistribution }: Payment): string | null {
    // An absent or unlisted distribution finds no key, so the result is null and the row is left
    // out.
    const key = costDistributionKeys[costDistribution ?? ''];
    return key ? this.textOf(key) : null;
  }

  /** The IBAN in groups of four characters. */
  private determineCreditorInformation({ creditorInformation: { transferTypeSchema, iban } }: Payment): string | null {
    // The lookahead demands another character after the group, so no space is added at the end:
    // "AB12CD34" becomes "AB12 CD34". Other schemas give null.
    return transferTypeSchema === 'IBAN' && iban ? iban.replace(/\w{4}(?=\w)/g, '$& ') : null;
  }

  private displayBankAddress({ foreignBank }: Payment): string | null {
    if (!foreignBank) return null;
    const { name, address } = foreignBank;
    const { street1, street2, city, state, zip } = address;
    // Blank parts are dropped, so a missing second street leaves no empty line.
    return [name, street1, street2, city, state, zip].filter((part) => part?.trim()).join('\n');
  }

  /** In Danish, whatever the language of the app. */
  private displayPaymentDate({ paymentDate }: Payment): string | null {
    if (!paymentDate) return null;
    const text = writeDate(paymentDate, 'EEEE dd. MMM yyyy', 'da-DK');
    // Danish writes weekdays in lower case, so "mandag" becomes "Mandag" at the start of the text.
    return text.charAt(0).toUpperCase() + text.slice(1);
  }

  /**
   * The default `{}` lets an undefined account be destructured. Name and number may each be
   * missing; if both are, the joined text is empty and `||` turns it into null.
   */
  private displayFromAccount({ debtorAccount: { name, accountNumber } = {} }: Payment): string | null {
    const number = accountNumber && `${accountNumber.regNo} ${accountNumber.accountNo}`;
    return [name, number].filter(Boolean).join('\n') || null;
  }

  private textOf(key: string): string {
    return this.translate.instant(key) as string;
  }
}
