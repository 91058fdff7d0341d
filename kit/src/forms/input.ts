import { Directive, ElementRef, inject, input } from '@angular/core';
import type { Size } from '../display';

/** The look of an input in a `kit-form-field`; all else is the browser's. */
@Directive({
  selector: 'input[kitInput], textarea[kitInput]',
  host: { class: 'kit-input', '[class]': 'size()', '(keydown.enter)': 'onEnter($event)' },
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
