import { booleanAttribute, ChangeDetectionStrategy, Component, input, model } from '@angular/core';

/** How many slides are in view: one number, or one by window width in px, such as `{ 0: 1.1, 500: 2.2 }`. */
export type SlidesInView = number | Readonly<Record<number, number>>;

/** A row of elements to swipe through. */
@Component({
  selector: 'kit-slides',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'kit-slides' },
  template: `<ng-content />`,
})
export class KitSlides {
  readonly inView = input<SlidesInView>(1);
  readonly index = model(0);
  readonly showNavigation = input(false, { transform: booleanAttribute });
}
