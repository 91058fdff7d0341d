import { Directive, ElementRef, inject } from '@angular/core';
import { refusalTexts, refuse } from '@tx-q7700/kit';

/** Undoes what the customer types or pastes if the whole text would be invalid, and says why. */
@Directive({ host: { '(beforeinput)': 'remember()' } })
export abstract class TypingFilter {
  protected readonly field = inject<ElementRef<HTMLInputElement | HTMLTextAreaElement>>(ElementRef).nativeElement;
  protected readonly refusals = refusalTexts();
  private before = { text: '', start: 0 as number | null, end: 0 as number | null };

  constructor() {
    // Runs before the form's listener, so that the form never gets the invalid value.
    this.field.addEventListener('input', (event) => this.check(event), { capture: true });
  }

  /** `before` is the text before the change. */
  protected abstract accepts(text: string, before: string): boolean;

  /** The reason why the input was refused. */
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
    // Nothing has changed, so other listeners don't need the event.
    event.stopImmediatePropagation();
    const { text, start, end } = this.before;
    this.field.value = text;
    refuse(this.field, this.refusal(event as InputEvent));
    if (start === null) return; // number fields don't support the selection
    // A phone's keyboard replaces the whole word with each letter. If it stayed selected, the next letter would delete
    // it.
    const isWord = (event as InputEvent).isComposing;
    this.field.setSelectionRange(isWord ? end : start, end);
  }
}
