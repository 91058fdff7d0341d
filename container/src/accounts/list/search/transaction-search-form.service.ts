/*
 * Keeps the current search form in one place, so that the search page and the code that opens the
 * pickers work on the same object. A search is turned into form texts by open and back into a
 * search by toSearchInput. The form must be opened before set has an effect, and each opening
 * replaces the form before it.
 */
import { inject, Injectable } from '@angular/core';
import { FormControl, FormGroup } from '@angular/forms';
import { FormatNumberService } from '@tx-q7700/corvelle-sdk';
import { LocaleNumberParser } from '@tx-q7700/kit';
import { BehaviorSubject } from 'rxjs';
import type { TransactionSearchInput } from '../../contract';

/**
 * Derived from createForm, so a new control appears in the type by itself.
 */
export type TransactionSearchForm = ReturnType<typeof createForm>;

const createForm = () =>
  new FormGroup({
    searchText: new FormControl('', { nonNullable: true }),
    amountFrom: new FormControl('', { nonNullable: true }),
    amountTo: new FormControl('', { nonNullable: true }),
    /** Calendar days, "yyyy-MM-dd". */
    periodFrom: new FormControl<string | null>(null),
    periodTo: new FormControl<string | null>(null),
    categoryIds: new FormControl<readonly string[]>([], { nonNullable: true }),
  });

/** Holds the search form while the search page and its pickers are open. */
@Injectable({ providedIn: 'root' })
export class TransactionSearchFormService {
  private readonly numbers = inject(FormatNumberService);
  private readonly parser = inject(LocaleNumberParser);
  private readonly forms = new BehaviorSubject<TransactionSearchForm | undefined>(undefined);

  readonly form$ = this.forms.asObservable();

  /** Opens an empty form, or one with the values of the last search. */
  open(input?: TransactionSearchInput): void {
    const form = createForm();
    if (input) {
      // setValue throws if a control is missing, so a control added to createForm needs a value
      // here too.
      form.setValue({
        searchText: input.query ?? '',
        amountFrom: this.numbers.formatNumber(input.amountRange.min, '1.0-2'),
        amountTo: this.numbers.formatNumber(input.amountRange.max, '1.0-2'),
        periodFrom: input.periodFrom,
        periodTo: input.periodTo,
        categoryIds: input.categoryIds,
      });
    }
    // Published only after it is filled, so subscribers don't see a half-filled form.
    this.forms.next(form);
  }

  /**
   * Changes only the fields given and leaves the rest as typed. Does nothing before the first
   * open.
   */
  set(value: Partial<{ periodFrom: string; periodTo: string; categoryIds: readonly string[] }>): void {
    this.forms.value?.patchValue(value);
  }

  toSearchInput(form: TransactionSearchForm): TransactionSearchInput {
    const { searchText, amountFrom, amountTo, periodFrom, periodTo, categoryIds } = form.getRawValue();
    return {
      query: searchText.trim() || null,
      amountRange: { min: this.toNumber(amountFrom), max: this.toNumber(amountTo) },
      periodFrom,
      periodTo,
      categoryIds,
    };
  }

  /** Returns null for an empty field, but 0 for "0". */
  private toNumber(text: string): number | null {
    // Blank text skips the parser and becomes NaN, which the next line turns into null along with
    // text that can't be parsed. A plain check for falsy values would lose 0.
    const number = text.trim() ? this.parser.parseFromString(text) : NaN;
    return number === undefined || Number.isNaN(number) ? null : number;
  }
}
