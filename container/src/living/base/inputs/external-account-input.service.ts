import { Injectable } from '@angular/core';
import type { FormControl } from '@angular/forms';

/** Keeps everything but digits out of a field. */
@Injectable()
export class ExternalAccountInputService {
  digitsOnly(text: string): string {
    return text.replace(/\D/g, '');
  }

  /** The caret stays behind the digits that stood before it. */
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

  /** A text with too many digits changes nothing. */
  handlePaste(event: ClipboardEvent, control: FormControl<string>, maxLength: number): void {
    event.preventDefault();
    const digits = this.digitsOnly(event.clipboardData?.getData('text/plain') ?? '');
    if (digits.length <= maxLength) control.setValue(digits);
  }
}
