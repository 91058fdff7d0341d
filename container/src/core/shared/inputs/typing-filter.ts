import { Directive, ElementRef, inject } from '@angular/core';
import { NgControl } from '@angular/forms';

/** Takes back what the customer types or pastes when the whole text would no longer do. */
@Directive({ host: { '(beforeinput)': 'remember()', '(input)': 'check($event)' } })
export abstract class TypingFilter {
  protected readonly field = inject<ElementRef<HTMLInputElement | HTMLTextAreaElement>>(ElementRef).nativeElement;
  private readonly control = inject(NgControl, { optional: true, self: true });
  private before = { text: '', start: 0 as number | null, end: 0 as number | null };

  /** `before` is the text as it stood until now. */
  protected abstract accepts(text: string, before: string): boolean;

  protected remember(): void {
    const { value, selectionStart, selectionEnd } = this.field;
    this.before = { text: value, start: selectionStart, end: selectionEnd };
  }

  protected check(event: Event): void {
    if (this.accepts(this.field.value, this.before.text)) {
      this.remember();
      return;
    }
    const { text, start, end } = this.before;
    this.field.value = text;
    this.control?.control?.setValue(text);
    if (start === null) return; // number fields have no caret to set
    // A phone's keyboard replaces the whole word with each letter; left selected, the next letter would delete it.
    const isWord = (event as InputEvent).isComposing;
    this.field.setSelectionRange(isWord ? end : start, end);
  }
}
