import { ElementRef, inject } from '@angular/core';
import { straightQuotes } from '@tx-q7700/corvelle-sdk';

/**
 * An iPhone types curly quotes, which the bank's rule for messages may refuse. Replaces them with straight quotes in
 * the component's fields, before `tmqRegexInput` undoes the input.
 */
export function takeCurlyQuotes(rule: () => RegExp): void {
  const { nativeElement } = inject<ElementRef<HTMLElement>>(ElementRef);
  const replace = ({ target }: Event) => {
    const field = target as HTMLInputElement;
    const text = straightQuotes(field.value);
    if (text === field.value || !rule().test(text)) return;
    const { selectionStart, selectionEnd } = field;
    field.value = text;
    field.setSelectionRange(selectionStart, selectionEnd);
  };
  nativeElement.addEventListener('input', replace, { capture: true });
}
