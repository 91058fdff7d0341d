/*
 * Turns a transfer into labelled rows of text, and a payment into a single sentence. The rows come
 * as a stream that follows the chosen language, while a sentence is translated once, at the moment
 * of the call. Both take their amounts through the same formatting method. The plain functions at
 * the end turn accounts into text without needing any service.
 */
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { type Amount, AmountService, LongDatePipe } from '@tx-q7700/corvelle-sdk';
import { toDay } from '@tx-q7700/kit';
import { map, type Observable } from 'rxjs';
import type { KeyValueListItem } from '../../../core/contract';
import {
  type AccountReference,
  type ClearingTimeOption,
  type SelectedDestination,
  TransferKind,
  type TransferRequest,
  type WireDate,
} from '../contract';
import { FormattedDateService } from './formatted-date.service';

/**
 * The whole table is requested at once, and `row` accepts only names listed here, so a new row
 * needs its key added first.
 */
const keys = {
  amount: 'transfer.summary.amount',
  fee: 'transfer.summary.transfer-fee',
  source: 'transfer.summary.from-account-name',
  sourceText: 'transfer.summary.source-account-text',
  date: 'transfer.summary.transfer-date',
  destination: 'transfer.summary.destination-account-name',
  destinationText: 'transfer.summary.destination-account-text',
  receiveDate: 'transfer.summary.receive-date',
  type: 'transfer.summary.transfer-type',
  express: 'transfer.clearing-time-option.EXP',
  standard: 'transfer.clearing-time-option.STD',
} as const;

/** Lists the details of a transfer, for the confirmation and for the receipt. */
@Injectable({ providedIn: 'root' })
export class TransferSummaryService {
  private readonly amounts = inject(AmountService);
  private readonly dates = inject(FormattedDateService);
  private readonly longDate = new LongDatePipe();
  private readonly translate = inject(TranslateService);

  createTransferSummary$(
    transfer: TransferRequest,
    transferDate: Pick<WireDate, 'epoch'>,
    sourceAccountName: string,
    destinationAccount: Pick<SelectedDestination, 'name'> | undefined,
    selectedDestination: Pick<SelectedDestination, 'type'> | undefined,
    option: ClearingTimeOption,
  ): Observable<KeyValueListItem[]> {
    // Emits again whenever the language changes and does not complete by itself, so the subscriber
    // has to end it.
    return this.translate.stream(Object.values(keys)).pipe(
      map((labels: Record<string, string>) => {
        // Labels arrive keyed by the full translation key, hence two lookups: 'fee' gives
        // 'transfer.summary.transfer-fee', which gives the label.
        const row = (key: keyof typeof keys, ...values: string[]) => ({ key: labels[keys[key]]!, values });
        const recipient = describeDestination(
          selectedDestination?.type,
          destinationAccount?.name,
          transfer.destinationAccount,
        );
        const isExpress = option.clearingTimeOptionCode === 'EXP';
        // The fee and receive date rows drop out in fallback mode or when the option lacks them.
        // The other rows stay, even with an empty text.
        return [
          { ...row('amount', this.getFormattedAmount(transfer.amount)), isLoud: true },
          ...(option.fallbackMode || !option.fee ? [] : [row('fee', this.getFormattedAmount(option.fee))]),
          row('source', sourceAccountName, numbersOf(transfer.sourceAccount)),
          row('sourceText', transfer.sourceAccountText),
          row('date', this.dates.getFormattedDate(transferDate.epoch)),
          { ...row('destination', ...recipient), isLoud: true },
          row('destinationText', transfer.destinationAccountText),
          ...(option.fallbackMode || !option.recipientDate
            ? []
            : [row('receiveDate', this.dates.getFormattedDate(option.recipientDate.epoch))]),
          row('type', labels[isExpress ? keys.express : keys.standard]!),
        ];
      }),
    );
  }

  /** Returns a sentence such as "125,50 kr. til Opsparingskonto, i dag", with "den 4. januar 2027" for another day. */
  describePayment(amount: Amount, recipient: string | undefined, epoch: number, key = 'transfer.summary.paid'): string {
    // `epoch` is in seconds, while `Date` takes milliseconds. The payment's day is read in UTC but
    // today in Copenhagen: 1799020800 is 4 January 2027, which already counts as today at 23:30
    // UTC on 3 January.
    const isToday = toDay(new Date(epoch * 1000), 'utc') === toDay(new Date(), 'copenhagen');
    const date = this.longDate.transform(epoch * 1000);
    return this.translate.instant(key, {
      amount: this.getFormattedAmount(amount),
      recipient,
      day: this.translate.instant(isToday ? 'transfer.summary.today' : 'transfer.summary.on-day', { date }) as string,
    }) as string;
  }

  /** Returns the amount with its currency, in the customer's language. */
  getFormattedAmount(amount: Amount | null | undefined): string {
    // Only a missing amount gives an empty text; an amount of zero is still formatted.
    return amount ? this.amounts.formatAmount(amount, 'showCurrencySymbol') : '';
  }
}

export const numbersOf = (account: Pick<AccountReference, 'regNo' | 'accountNo'> | undefined) =>
  account ? `${account.regNo} ${account.accountNo}` : '';

/**
 * An own account is shown with its name and number. An external one has only `name`: its number, or the name under
 * which it is saved.
 */
export function describeDestination(
  type: TransferKind | undefined,
  name = '',
  account: AccountReference | undefined,
): string[] {
  // Gives two values even without an account, in which case the second is empty.
  if (type === TransferKind.OWN_ACCOUNT) return [name, numbersOf(account)];
  // An unknown or missing type gives one empty text, so the row keeps a value.
  return [type === TransferKind.EXTERNAL_ACCOUNT ? name : ''];
}
