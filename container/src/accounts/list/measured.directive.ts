import { afterNextRender, DestroyRef, Directive, ElementRef, inject, output } from '@angular/core';

/** Emits the element's height, first after it is rendered and then whenever it changes. */
@Directive({ selector: '[tmqMeasured]' })
export class MeasuredDirective {
  readonly tmqMeasured = output<number>();

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const destroyRef = inject(DestroyRef);
    afterNextRender(() => {
      if (!('ResizeObserver' in window)) return; // unit tests have no layout
      const sizes = new ResizeObserver(() => this.tmqMeasured.emit(host.offsetHeight));
      sizes.observe(host);
      destroyRef.onDestroy(() => sizes.disconnect());
    });
  }
}
