import { Directive, ElementRef, inject, input, output } from '@angular/core';
import { NgControl } from '@angular/forms';

/** Matches patterns that consist of a single character set, such as "^[a-z ]*$". */
const ONE_SET = /^\^\[(\^?)((?:\\.|[^\]\\])+)\](?:[*+]|\{\d*,?\d*\})\$$/;

/** Removes characters that the field doesn't accept while the customer types or pastes. */
@Directive({
  selector: 'input[cardDisputeRegexInput], textarea[cardDisputeRegexInput]',
  host: { '(input)': 'filter($event)', '(change)': 'filter($event)' },
})
export class RegexInputDirective {
  private readonly field = inject<ElementRef<HTMLInputElement | HTMLTextAreaElement>>(ElementRef).nativeElement;
  private readonly control = inject(NgControl, { optional: true, self: true });
  private hasReportedPaste = false;

  /**
   * The pattern of the field. Nothing is removed if it is more than a single character set: it would be unclear which
   * characters are wrong.
   */
  readonly regexInstance = input('');
  readonly specialCharactersEmitter = output<boolean>();
  readonly specialCharactersPasteEmitter = output<boolean>();

  protected filter(event: Event): void {
    const { value, selectionStart: caret } = this.field;
    const [, isNegated, characters] = ONE_SET.exec(this.regexInstance()) ?? [];
    if (!characters || caret === 0) return;
    const wrong = new RegExp(`[${isNegated ? '' : '^'}${characters}]`, 'g');
    const cleaned = value.replace(wrong, '');
    if (cleaned === value) return;

    this.field.value = cleaned;
    this.control?.control?.setValue(cleaned);
    if (caret !== null) {
      const position = value.slice(0, caret).replace(wrong, '').length;
      this.field.setSelectionRange(position, position);
    }
    this.specialCharactersEmitter.emit(true);
    if ((event as InputEvent).inputType !== 'insertFromPaste' || this.hasReportedPaste) return;
    this.hasReportedPaste = true;
    this.specialCharactersPasteEmitter.emit(true);
  }
}
