import { Directive } from '@angular/core';

/** Enter leaves the field, which also puts a phone's keyboard away. */
@Directive({ selector: '[tmqBlurOnEnter]', host: { '(keyup.enter)': 'blur($event.target)' } })
export class BlurOnEnterDirective {
  protected blur(field: EventTarget | null): void {
    (field as HTMLElement).blur();
  }
}
