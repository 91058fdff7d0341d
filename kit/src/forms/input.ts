import { Directive, ElementRef, inject, input } from '@angular/core';
import type { Size } from '../display';
import { refusalTexts, refuse } from './refusal';

/**
 * The look of an input in a `kit-form-field`; all else is the browser's. That would offer what was typed here to the next
 * customer as well, so a field has to ask for it: `autocomplete="tel"`.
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

  /** A field that only opens a dialog, such as one for a date, is a button to the customer: Enter doesn't send the form. */
  protected onEnter(event: Event): void {
    if (!this.host.readOnly || !this.host.ariaHasPopup) return;
    event.preventDefault();
    this.host.click();
  }

  /** The browser itself would cut off without a word what is too long: half a number is another one. */
  protected onBeforeInput(event: Event): void {
    const { data, inputType } = event as InputEvent;
    const { selectionEnd, selectionStart, value } = this.host;
    // A phone's keyboard gives the whole word again with each letter.
    if (!data || inputType === 'insertCompositionText') return;
    // Fields for e-mail addresses don't tell what is selected in them; the page does.
    const selected =
      selectionStart === null
        ? `${this.host.ownerDocument.getSelection() ?? ''}`.length
        : (selectionEnd ?? 0) - selectionStart;
    const kept = value.length - selected;
    if (!kept && data.length > 1 && this.isTidied(data)) return event.preventDefault();
    const { maxLength } = this.host;
    if (maxLength < 0 || kept + data.length <= maxLength) return;
    event.preventDefault();
    refuse(this.host, this.refusals.room(maxLength));
  }

  /** A phone's suggestion or a spoken number comes at once: who puts in order what is pasted does so with this, too. */
  private isTidied(text: string): boolean {
    const paste = new Event('paste', { bubbles: true, cancelable: true });
    return !this.host.dispatchEvent(Object.assign(paste, { clipboardData: { getData: () => text } }));
  }
}
