/*
 * Combines the customer's choices in the store into the request that is sent for validation. The
 * two message streams work out their texts first, and the request is put together from them and
 * five further selections. Nothing is cached here: a change in the store runs through to a new
 * value, so a subscriber sees either the current request or undefined.
 */
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { combineLatest, map, type Observable, of, switchMap } from 'rxjs';
import { IosSmartPunctuationParser } from '../../core';
import {
  CREDITOR_REFERENCE_MAX_LENGTH,
  getAmount,
  getDefaultValues,
  getDestinationAccount,
  getDestinationAccountMessage,
  getSelectedClearingTimeOption,
  getSelectedSavedRecipient,
  getSelectedSourceAccountListItem,
  getSourceAccountMessage,
  getTransferDate,
  isCreditorReference,
} from './contract';
import { toDestinationReference, toSourceReference, type TransferRequest } from './records';

/** The transfer with the customer's choices. Texts that he has not written come from the default values. */
@Injectable({ providedIn: 'root' })
export class TransferRequestFacade {
  private readonly store = inject(Store);
  private readonly translate = inject(TranslateService);
  private readonly punctuation = inject(IosSmartPunctuationParser);

  /** The text on the customer's own statement. */
  readonly sourceAccountMessage$: Observable<string> = combineLatest([
    this.store.select(getSourceAccountMessage),
    this.store.select(getSelectedSavedRecipient),
    this.store.select(getDefaultValues),
  ]).pipe(
    switchMap(([typed, recipient, defaultValues]) => {
      // `||` also skips an empty text, so clearing the field brings back the name of the saved
      // recipient, or the default text if there is none.
      const text = typed || recipient?.name;
      const defaults = defaultValues?.source;
      const message$ = text ? of(text) : this.describe('transfer-and-pay-bill.summary.to', defaults?.message);
      // The limit arrives with the default values. Until then `maxLength` is undefined and `slice`
      // keeps the whole text. With a limit of 12, "To Building society of the north" becomes "To
      // Building ".
      return message$.pipe(map((message) => message.slice(0, defaults?.maxLength)));
    }),
  );

  /** The text on the recipient's statement. */
  readonly destinationAccountMessage$: Observable<string> = combineLatest([
    this.store.select(getDestinationAccountMessage),
    this.store.select(getDefaultValues),
  ]).pipe(
    switchMap(([typed, defaultValues]) => {
      // The spaces are removed before the cut, and the limit from the default values doesn't
      // apply: "RF18 5390 0754 7034 1234 5" keeps its 21 characters even if that limit is 20.
      if (isCreditorReference(typed)) return of(typed.replace(/\s/g, '').slice(0, CREDITOR_REFERENCE_MAX_LENGTH));
      const defaults = defaultValues?.destination;
      const message$ = typed ? of(typed) : this.describe('transfer-and-pay-bill.summary.from', defaults?.message);
      return message$.pipe(map((message) => message.slice(0, defaults?.maxLength)));
    }),
  );

  /** Undefined until the amount, the date and the clearing time are known. */
  readonly transferForValidation$: Observable<TransferRequest | undefined> = combineLatest([
    this.sourceAccountMessage$,
    this.destinationAccountMessage$,
    this.store.select(getSelectedSourceAccountListItem),
    this.store.select(getDestinationAccount),
    this.store.select(getTransferDate),
    this.store.select(getAmount),
    this.store.select(getSelectedClearingTimeOption),
  ]).pipe(
    map(([sourceText, destinationText, source, destination, date, amount, option]) => {
      // A missing source or destination account doesn't hold the request back. Its property is
      // left out below.
      if (!option || !date || !amount) return undefined;
      return {
        ...(source && { sourceAccount: toSourceReference(source) }),
        ...(destination && { destinationAccount: toDestinationReference(destination) }),
        amount,
        date,
        sourceAccountText: this.punctuation.replaceSmartPunctuation(sourceText),
        destinationAccountText: this.punctuation.replaceSmartPunctuation(destinationText),
        clearingTimeOptionCode: option.clearingTimeOptionCode,
      };
    }),
  );

  /** Returns an empty text until the bank has sent a name. */
  private describe(key: string, name: string | undefined): Observable<string> {
    // `stream` emits again when the language changes, which `instant` would not do.
    return name ? (this.translate.stream(key, { name }) as Observable<string>) : of('');
  }
}
