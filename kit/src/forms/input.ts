import { Directive, ElementRef, inject, input } from '@angular/core';
import type { Size } from '../display';
import { refusalTexts, refuse } from './refusal';

/**
 * The look of an input in a `kit-form-field`. Autofill is off, because the browser would offer this customer's input to
 * the next one. Where it is safe, turn it on, as with `autocomplete="tel"`.
 */
@Directive({
  selector: 'input[kitInput], textarea[kitInput]',
  host: {
    class: 'kit-input',
    autocomplete: 'off',
    '[class]': 'size()',
    '(keydown.enter)': 'onEnter($event)',
    '(beforeinput)': 'onBeforeInput($event)',
  },
})
export class KitInput {
  private readonly host = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;

  private readonly refusals = refusalTexts();

  readonly size = input<Size>('md');

  /**
   * A read-only field that opens a dialog, such as a date field, works like a button: Enter opens the dialog and
   * doesn't submit the form.
   */
  protected onEnter(event: Event): void {
    if (!this.host.readOnly || !this.host.ariaHasPopup) return;
    event.preventDefault();
    this.host.click();
  }

  /**
   * Refuses text that is too long, with a message. The browser would cut it off silently, and half an account number is
   * wrong.
   */
  protected onBeforeInput(event: Event): void {
    const { data, inputType } = event as InputEvent;
    const { selectionEnd, selectionStart, value } = this.host;
    // Keyboards of phones send the whole word again with each letter.
    if (!data || inputType === 'insertCompositionText') return;
    // E-mail fields don't report their selection, so the document's selection is used.
    const selected =
      selectionStart === null
        ? `${this.host.ownerDocument.getSelection() ?? ''}`.length
        : (selectionEnd ?? 0) - selectionStart;
    const kept = value.length - selected;
    if (!kept && data.length > 1 && this.isTakenByPasteHandler(data)) return event.preventDefault();
    const { maxLength } = this.host;
    if (maxLength < 0 || kept + data.length <= maxLength) return;
    event.preventDefault();
    refuse(this.host, this.refusals.room(maxLength));
  }

  /**
   * Keyboard suggestions and dictated text arrive all at once, like pasted text. Offers them to the field's paste
   * handler, and returns whether it took them.
   */
  private isTakenByPasteHandler(text: string): boolean {
    const paste = new Event('paste', { bubbles: true, cancelable: true });
    return !this.host.dispatchEvent(Object.assign(paste, { clipboardData: { getData: () => text } }));
  }
}
