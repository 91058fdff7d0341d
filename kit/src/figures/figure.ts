import { Directive, input } from '@angular/core';

/** A drawing. Screen readers read its `label`; without a label they skip it, because a text beside it says the same. */
@Directive({
  selector: '[kitFigure]',
  host: {
    '[attr.role]': 'label() ? "img" : null',
    '[attr.aria-label]': 'label() || null',
    '[attr.aria-hidden]': 'label() ? null : true',
  },
})
export class KitFigure {
  readonly label = input('');
}
