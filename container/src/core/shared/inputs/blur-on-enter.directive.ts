import { Directive } from '@angular/core';

/** Removes the focus from the field on Enter, which also closes a phone's keyboard. */
@Directive({ selector: '[tmqBlurOnEnter]', host: { '(keyup.enter)': 'blur($event.target)' } })
export class BlurOnEnterDirective {
  protected blur(field: EventTarget | null): void {
    (field as HTMLElement).blur();
  }
}
