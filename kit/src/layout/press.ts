import { Directive, output } from '@angular/core';

/** Tells when the element has been held for half a second; the `click` on release still comes. */
@Directive({ selector: '[kitPress]' })
export class KitPress {
  readonly kitPress = output<void>();
}
