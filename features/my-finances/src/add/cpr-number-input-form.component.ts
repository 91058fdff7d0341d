import { ChangeDetectionStrategy, Component, input, type OnChanges, output, signal } from '@angular/core';
import { KitFormField, KitInput, refusalTexts, refuse } from '@tx-q7700/kit';

/** Digits before the hyphen: the day of birth. */
const FIRST_PART = 6;

const toMasked = (digits: string) =>
  digits.length > FIRST_PART ? `${digits.slice(0, FIRST_PART)}-${digits.slice(FIRST_PART)}` : digits;
const toDigits = (text: string) => text.replace(/\D/g, '');

/** The national identity number of another customer; the screen around it says whether it will do. */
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
  /** Shown while the number will not do. */
  readonly message = input('');
  readonly cprNoValid = input<boolean>();
  /** A complete number, without the hyphen. */
  readonly cprNo = output<string>();
  readonly cprNoNotCompletelyFilled = output();

  private readonly refusals = refusalTexts();
  private readonly lengthFullCprNo = 10;
  private currentCprNo = '';
  protected readonly showErrorMessageForCprNo = signal(false);

  /** Typing alone says nothing about the number. */
  ngOnChanges(): void {
    this.showErrorMessageForCprNo.set(!this.cprNoValid() && this.isComplete(this.currentCprNo));
  }

  protected onInput(event: Event, field: HTMLInputElement): void {
    const digits = toDigits(field.value);
    if (digits.length > this.lengthFullCprNo) {
      // Cut off, it would be the number of somebody else.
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
