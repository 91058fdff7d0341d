import { Directive, ElementRef, inject } from '@angular/core';

const STEPPING_KEYS = ['ArrowUp', 'ArrowDown'];

/** Lets only digits into the field, and none but 1 to 9 at its start. */
@Directive({
  selector: '[qzlHandleOnlyValidInput]',
  host: { '(keydown)': 'onKeydown($event)', '(beforeinput)': 'onBeforeInput($event)' },
})
export class HandleOnlyValidInputDirective {
  private readonly field = inject<ElementRef<HTMLInputElement>>(ElementRef).nativeElement;

  protected onKeydown(event: KeyboardEvent): void {
    if (STEPPING_KEYS.includes(event.code)) event.preventDefault();
  }

  protected onBeforeInput(event: Event): void {
    const { data, inputType } = event as InputEvent;
    if (!data || inputType === 'deleteContentBackward') return;
    if (!/^\d+$/.test(data) || (data === '0' && !this.field.value)) event.preventDefault();
  }
}
