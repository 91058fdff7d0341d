/*
 * Collects the creditor's IBAN without its country code, has the bank check it through an async
 * validator, and passes the complete IBAN on. `tidy` and `paste` clean the input before it reaches
 * the form control. Its sync validators admit only the exact length, and then `lookUp` asks the
 * bank. The reply sets the validity of the field and, through `answer`, the foreign bank that is
 * shown. `check` mirrors the control as a signal, so that the derived values follow each change.
 */
import { TitleCasePipe, UpperCasePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, LOCALE_ID, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule, type ValidationErrors, Validators } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { ApiAcquisitionService, BANK_INFO_API } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitFormField, KitIcon, KitInput, KitSpinner, Overlays } from '@tx-q7700/kit';
import { catchError, map, type Observable, of, startWith, switchMap, tap, timer } from 'rxjs';
import {
  COUNTRIES,
  CREDITOR_COUNTRY,
  CREDITOR_IBAN,
  type ForeignBank,
  foreignBankOperationDecl,
  IBAN_CONSTRAINTS,
  OPERATION_SERVICE,
} from '../../contract';
import { ibanFormatOf } from '../../iban-formats';
import { FocusDirective, FooterComponent, HeaderComponent, stepController } from '../chrome';
import { ForeignBankComponent } from './foreign-bank.component';
import { type IbanFormatEntry, IbanInfoModalComponent } from './iban-info-modal.component';

interface IbanHistory {
  /** As the customer typed it, without the country code. */
  iban: string;
  /**
   * Tells for which country the IBAN was typed. `previousIban` compares it with the current
   * prefix.
   */
  prefix: string;
}

/**
 * The keys are the error names that `lookUp` returns, and `messageKey` finds the text by them. A
 * new error needs an entry here, or it is shown as a wrong length.
 */
const errors: Readonly<Record<string, string>> = {
  invalidIban: 'create-payment.views.creditor-account.invalid-iban',
  notChecked: 'create-payment.views.creditor-account.iban-not-checked',
};

/** Asks for the creditor's IBAN, and lets the bank check it. The country code is already filled in. */
@Component({
  selector: 'app-creditor-account',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    FocusDirective,
    FooterComponent,
    ForeignBankComponent,
    HeaderComponent,
    KitButton,
    KitFormField,
    KitIcon,
    KitInput,
    KitSpinner,
    ReactiveFormsModule,
    TitleCasePipe,
    TranslatePipe,
    UpperCasePipe,
  ],
  host: { class: 'kit-stack' },
  templateUrl: './creditor-account.component.html',
  styles: `
    input {
      text-transform: uppercase;
    }
    input::placeholder {
      text-transform: none;
    }
    kit-spinner {
      justify-self: center;
    }
    .buttons {
      display: flex;
      flex-wrap: wrap;
      justify-content: center;
      gap: var(--kit-space-xs);
    }
  `,
})
export class CreditorAccountComponent {
  /**
   * A callback and not a value, because `iban` and `constraints` are initialized further down and
   * cannot be read yet.
   */
  private readonly controller = stepController<IbanHistory>(() => this.getHistory());
  private readonly operations = inject(OPERATION_SERVICE);
  private readonly overlays = inject(Overlays);
  private readonly locale = inject(LOCALE_ID);
  protected readonly bankName = inject(ApiAcquisitionService).getApiSync(BANK_INFO_API).getBankName();

  private readonly countries = this.controller.getState(COUNTRIES);
  protected readonly country = this.controller.getState(CREDITOR_COUNTRY).name;
  protected readonly constraints = this.controller.getState(IBAN_CONSTRAINTS)!;
  /**
   * With a two-letter prefix and a total length of 18, the customer has to type 16 characters.
   */
  protected readonly ibanLengthWithoutPrefix = this.constraints.length - this.constraints.prefix.length;

  /** The last answer of the bank, and the IBAN that it is about. */
  private readonly answer = signal<{ iban: string; foreignBank: ForeignBank | null } | null>(null);
  /** Without the country code. The bank checks it when it has the right length. */
  protected readonly iban = new FormControl(this.previousIban(), {
    nonNullable: true,
    validators: [
      Validators.required,
      Validators.minLength(this.ibanLengthWithoutPrefix),
      Validators.maxLength(this.ibanLengthWithoutPrefix),
    ],
    // Angular runs this only after the sync validators pass, so a partial IBAN is never sent. A
    // restored IBAN of full length starts the check while the control is being constructed, so
    // `constraints` must be set above it.
    asyncValidators: ({ value }) => this.lookUp(this.whole(value as string)),
  });
  /**
   * The events serve only as a trigger: the state is read from the control each time.
   * `startWith(null)` supplies the immediate first value that `requireSync` demands.
   */
  protected readonly check = toSignal(
    // Not `statusChanges`: it lacks the end of the check that Angular starts when the field appears again.
    this.iban.events.pipe(
      startWith(null),
      map(() => ({ isValid: this.iban.valid, isPending: this.iban.pending, iban: this.whole(this.iban.value) })),
    ),
    { requireSync: true },
  );
  /**
   * Drops an answer as soon as the field no longer holds the IBAN it belongs to. After one
   * character is deleted, the two IBANs differ and the result is undefined, which hides the bank.
   * Null means that the bank replied but named no foreign bank.
   */
  protected readonly foreignBank = computed(() => {
    const answer = this.answer();
    return answer?.iban === this.check().iban ? answer.foreignBank : undefined;
  });
  /**
   * Takes the name from the list of countries, ignoring case. It is null if the bank, its country
   * code or a matching country is absent.
   */
  protected readonly foreignBankCountry = computed(() => {
    const code = this.foreignBank()?.address.countryCode?.toUpperCase();
    return this.countries.find((country) => country.code.toUpperCase() === code)?.name ?? null;
  });

  /**
   * A value that is too short counts as an error only once the field was touched, so nobody is
   * interrupted while typing. A value that is too long or was rejected by the check shows at once,
   * and an empty field never does.
   */
  protected hasError(): boolean {
    return (
      this.iban.invalid && (this.iban.touched || !this.iban.hasError('minlength')) && !this.iban.hasError('required')
    );
  }

  /**
   * Falls back to the length message, which covers both `minlength` and `maxlength`.
   */
  protected messageKey(): string {
    const error = Object.keys(errors).find((name) => this.iban.hasError(name));
    return error ? errors[error] : 'create-payment.views.creditor-account.iban-length';
  }

  /** Removes spaces, hyphens and a repeated country code. */
  protected tidy(field: HTMLInputElement): void {
    const text = this.tidied(field.value);
    // Setting an equal value would only start the check again and move the caret.
    if (text === field.value) return;
    // The caret moves back by as many characters as were removed before it. If "50 00" has its
    // caret after the space, the text becomes "5000" and the caret goes from 3 to 2. This has to
    // be computed before `setValue` rewrites the field.
    const caret = this.tidied(field.value.slice(0, field.selectionStart ?? undefined)).length;
    this.iban.setValue(text);
    field.setSelectionRange(caret, caret);
  }

  /** Inserts the text without spaces. The browser would count them for `maxlength`, and cut off the end of the IBAN. */
  protected paste(event: ClipboardEvent, field: HTMLInputElement): void {
    event.preventDefault();
    const [start, end] = [field.selectionStart ?? 0, field.selectionEnd ?? 0];
    const pasted = event.clipboardData?.getData('text') ?? '';
    // The pasted text replaces the selection. The result is not cut to length, so surplus
    // characters lead to a `maxlength` error and are not lost silently.
    this.iban.setValue(this.tidied(field.value.slice(0, start) + pasted + field.value.slice(end)));
  }

  protected openIbanInfoModal(): void {
    // `flatMap` returns a new array, so the sort in place leaves the shared `countries` state as
    // it was.
    const entries = this.countries
      .flatMap(({ code, name }): IbanFormatEntry[] => {
        // A country without a known format is left out of the modal.
        const format = ibanFormatOf(code);
        if (!format) return [];
        return [{ flagCode: code, countryName: name, ibanExample: format.example, ibanLength: format.length }];
      })
      .sort((one, other) => one.countryName.localeCompare(other.countryName, this.locale));
    this.overlays.showModal({ component: IbanInfoModalComponent, componentProps: { entries } });
  }

  protected submitIban(): void {
    // The next steps get the IBAN in upper case with its country code, while the history keeps
    // what was typed.
    this.controller.produceState(CREDITOR_IBAN, this.whole(this.iban.value));
    this.controller.exit('FORWARD', this.getHistory());
  }

  /**
   * The delay works because Angular unsubscribes from the running check when the value changes,
   * which also discards a late answer to an older IBAN. A failed request is turned into
   * `notChecked`, since an error in the stream would leave the control pending.
   */
  private lookUp(iban: string): Observable<ValidationErrors | null> {
    // One event can change the field several times. Only its last value is sent to the bank.
    return timer(0).pipe(
      switchMap(() => this.operations.invoke(foreignBankOperationDecl, { iban })),
      tap(({ foreignBank }) => this.answer.set({ iban, foreignBank })),
      map(({ validInput }) => (validInput ? null : { invalidIban: true })),
      catchError(() => of({ notChecked: true })),
    );
  }

  private tidied(text: string): string {
    const { prefix } = this.constraints;
    // Besides spaces and hyphens this removes invisible format characters, such as zero-width
    // spaces, which often come along with copied text.
    const compact = text.replace(/[\s\p{Cf}-]/gu, '');
    // The prefix is found in either case and removed once: with the prefix "DK", "dk50 00" becomes
    // "5000".
    return compact.toUpperCase().startsWith(prefix.toUpperCase()) ? compact.slice(prefix.length) : compact;
  }

  /**
   * IBANs are compared in this form in `foreignBank`, so both sides have to be built here.
   */
  private whole(typed: string): string {
    return (this.constraints.prefix + typed).toUpperCase();
  }

  /** Ignores an IBAN that was typed for another country. */
  private previousIban(): string {
    // Without a history the left side is undefined, so the field starts empty.
    const { history } = this.controller;
    return history?.prefix === this.constraints.prefix ? history.iban : '';
  }

  private getHistory(): IbanHistory {
    return { iban: this.iban.value, prefix: this.constraints.prefix };
  }
}
