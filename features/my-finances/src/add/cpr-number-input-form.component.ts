import { ChangeDetectionStrategy, Component, input, type OnChanges, output, signal } from '@angular/core';
import { KitFormField, KitInput, refusalTexts, refuse } from '@tx-q7700/kit';

/** The number of digits before the hyphen: the date of birth. */
const FIRST_PART = 6;

const toMasked = (digits: string) =>
  digits.length > FIRST_PART ? `${digits.slice(0, FIRST_PART)}-${digits.slice(FIRST_PART)}` : digits;
const toDigits = (text: string) => text.replace(/\D/g, '');

/** Input for the national identity number of another customer. The parent checks the number and sets `cprNoValid`. */
@Component({
  selector: 'my-finances-cpr-number-input-form',
  imports: [KitFormField, KitInput],
  host: { '[attr.title]': 'null' },
  template: `
    <kit-form-field
      [label]="title()"
      [hasError]="showErrorMessageForCprNo()"
      [message]="showErrorMessageForCprNo() ? message() : ''"
    >
      <input
        #field
        kitInput
        required
        aria-label="cpr-no"
        inputmode="numeric"
        placeholder="000000-0000"
        (input)="onInput($event, field)"
      />
    </kit-form-field>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CprNumberInputFormComponent implements OnChanges {
  readonly title = input('');
  /** The error message; shown if a complete number is not valid. */
  readonly message = input('');
  readonly cprNoValid = input<boolean>();
  /** Emits a complete number, without the hyphen. */
  readonly cprNo = output<string>();
  readonly cprNoNotCompletelyFilled = output();

  private readonly refusals = refusalTexts();
  private readonly lengthFullCprNo = 10;
  private currentCprNo = '';
  protected readonly showErrorMessageForCprNo = signal(false);

  /** Runs when the parent has checked the number. An incomplete number never shows an error. */
  ngOnChanges(): void {
    this.showErrorMessageForCprNo.set(!this.cprNoValid() && this.isComplete(this.currentCprNo));
  }

  protected onInput(event: Event, field: HTMLInputElement): void {
    const digits = toDigits(field.value);
    if (digits.length > this.lengthFullCprNo) {
      // Cut to ten digits, it could be the number of another person. Keep the old text instead.
      field.value = toMasked(this.currentCprNo);
      event.stopPropagation();
      return refuse(field, this.refusals.long);
    }
    const digitsBeforeCursor = toDigits(field.value.slice(0, field.selectionStart ?? undefined)).length;
    field.value = toMasked(digits);
    const cursor = toMasked(digits.slice(0, digitsBeforeCursor)).length;
    field.setSelectionRange(cursor, cursor);

    if (digits === this.currentCprNo) return;
    this.currentCprNo = digits;
    if (this.isComplete(digits)) this.cprNo.emit(digits);
    else this.cprNoNotCompletelyFilled.emit();
  }

  private isComplete(digits: string): boolean {
    return digits.length === this.lengthFullCprNo;
  }
}
