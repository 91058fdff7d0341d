import { Directive, ElementRef, inject, input, output } from '@angular/core';
import { NgControl } from '@angular/forms';

/** A pattern of one set of characters, such as "^[a-z ]*$". */
const ONE_SET = /^\^\[(\^?)((?:\\.|[^\]\\])+)\](?:[*+]|\{\d*,?\d*\})\$$/;

/** Takes out what the customer types or pastes although the field doesn't take it. */
@Directive({
  selector: 'input[cardDisputeRegexInput], textarea[cardDisputeRegexInput]',
  host: { '(input)': 'filter($event)', '(change)': 'filter($event)' },
})
export class RegexInputDirective {
  private readonly field = inject<ElementRef<HTMLInputElement | HTMLTextAreaElement>>(ElementRef).nativeElement;
  private readonly control = inject(NgControl, { optional: true, self: true });
  private hasReportedPaste = false;

  /** Only a pattern of one set of characters tells which of them are wrong; any other takes nothing out. */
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
