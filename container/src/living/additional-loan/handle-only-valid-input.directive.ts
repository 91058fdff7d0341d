import { Directive, ElementRef, inject } from '@angular/core';
import { KitNumber } from '@tx-q7700/kit';

const STEPPING_KEYS = ['ArrowUp', 'ArrowDown'];

/** Accepts only digits, and no 0 as the first digit. */
@Directive({
  selector: '[qzlHandleOnlyValidInput]',
  host: { '(keydown)': 'onKeydown($event)', '(beforeinput)': 'onBeforeInput($event)' },
})
export class HandleOnlyValidInputDirective {
  private readonly field = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;

  /**
   * Cuts off the øre at the decimal separator, so let the separator through: without it, the øre would count as kroner.
   */
  private readonly number = inject(KitNumber, { optional: true, self: true });

  protected onKeydown(event: KeyboardEvent): void {
    if (STEPPING_KEYS.includes(event.code)) event.preventDefault();
  }

  protected onBeforeInput(event: Event): void {
    const { data, inputType } = event as InputEvent;
    if (!data || inputType === 'deleteContentBackward') return;
    if (this.number && /^[.,]$/.test(data)) return;
    if (!/^\d+$/.test(data) || (data === '0' && !this.field.value)) event.preventDefault();
  }
}
