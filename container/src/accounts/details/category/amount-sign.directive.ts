import { booleanAttribute, Directive, ElementRef, inject, input } from '@angular/core';

/** Adds the minus sign of an expense, so that the customer types only digits. */
@Directive({ selector: 'input[tmqAmountSign]' })
export class AmountSignDirective {
  private readonly field = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;

  readonly isNegativeNumber = input(false, { transform: booleanAttribute });

  constructor() {
    // Capture: the sign must be set before the form and the field's limits read the value.
    this.field.addEventListener('input', () => this.setSign(), { capture: true });
  }

  private setSign(): void {
    const digits = this.field.value.replace(/^[-−]+/, '');
    const signed = digits && this.isNegativeNumber() ? `−${digits}` : digits;
    if (signed === this.field.value) return;
    const fromEnd = this.field.value.length - (this.field.selectionEnd ?? this.field.value.length);
    this.field.value = signed;
    const caret = Math.max(signed.length - fromEnd, 0);
    this.field.setSelectionRange(caret, caret);
  }
}
