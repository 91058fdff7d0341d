import { Directive, ElementRef, inject } from '@angular/core';
import { refusalTexts, refuse } from '@tx-q7700/kit';

/** Takes back what the customer types or pastes when the whole text would no longer do, and says why. */
@Directive({ host: { '(beforeinput)': 'remember()' } })
export abstract class TypingFilter {
  protected readonly field = inject<ElementRef<HTMLInputElement | HTMLTextAreaElement>>(ElementRef).nativeElement;
  protected readonly refusals = refusalTexts();
  private before = { text: '', start: 0 as number | null, end: 0 as number | null };

  constructor() {
    // Listens before the form does: what is taken back must not have been its value for a moment.
    this.field.addEventListener('input', (event) => this.check(event), { capture: true });
  }

  /** `before` is the text as it stood until now. */
  protected abstract accepts(text: string, before: string): boolean;

  /** Why it doesn't take what was typed, or pasted. */
  protected abstract refusal(edit: InputEvent): string;

  protected remember(): void {
    const { value, selectionStart, selectionEnd } = this.field;
    this.before = { text: value, start: selectionStart, end: selectionEnd };
  }

  private check(event: Event): void {
    if (this.accepts(this.field.value, this.before.text)) {
      this.remember();
      return;
    }
    // All stays as it was: nobody else needs to hear of it.
    event.stopImmediatePropagation();
    const { text, start, end } = this.before;
    this.field.value = text;
    refuse(this.field, this.refusal(event as InputEvent));
    if (start === null) return; // number fields have no caret to set
    // A phone's keyboard replaces the whole word with each letter; left selected, the next letter would delete it.
    const isWord = (event as InputEvent).isComposing;
    this.field.setSelectionRange(isWord ? end : start, end);
  }
}
