import { Directive, ElementRef, inject, input } from '@angular/core';
import type { Size } from '../display';

/**
 * The look of an input in a `kit-form-field`; all else is the browser's. That would offer what was typed here to the next
 * customer as well, so a field has to ask for it: `autocomplete="tel"`.
 */
@Directive({
  selector: 'input[kitInput], textarea[kitInput]',
  host: { class: 'kit-input', autocomplete: 'off', '[class]': 'size()', '(keydown.enter)': 'onEnter($event)' },
})
export class KitInput {
  private readonly host = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;

  readonly size = input<Size>('md');

  /** A field that only opens a dialog, such as one for a date, is a button to the customer: Enter doesn't send the form. */
  protected onEnter(event: Event): void {
    if (!this.host.readOnly || !this.host.ariaHasPopup) return;
    event.preventDefault();
    this.host.click();
  }
}
