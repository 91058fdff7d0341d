import { Injectable } from '@angular/core';
import type { FormControl } from '@angular/forms';

/** Accepts only digits in a text field. */
@Injectable()
export class ExternalAccountInputService {
  digitsOnly(text: string): string {
    return text.replace(/\D/g, '');
  }

  /** Removes other characters, and keeps the caret behind the same digit. */
  handleInput(event: Event, control: FormControl<string>): void {
    const field = event.target as HTMLInputElement;
    const { value } = field;
    if (this.digitsOnly(value) === value) return;
    const caret = field.selectionStart ?? value.length;
    const before = this.digitsOnly(value.slice(0, caret));
    const after = this.digitsOnly(value.slice(caret));
    control.setValue(before + after);
    if (after) field.setSelectionRange(before.length, before.length);
  }

  /** Ignores a pasted text that has too many digits. */
  handlePaste(event: ClipboardEvent, control: FormControl<string>, maxLength: number): void {
    event.preventDefault();
    const digits = this.digitsOnly(event.clipboardData?.getData('text/plain') ?? '');
    if (digits.length <= maxLength) control.setValue(digits);
  }
}
