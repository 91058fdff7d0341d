import { afterNextRender, DestroyRef, Directive, ElementRef, inject, output } from '@angular/core';

/** Tells how high the element is, at first and whenever that changes. */
@Directive({ selector: '[tmqMeasured]' })
export class MeasuredDirective {
  readonly tmqMeasured = output<number>();

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const destroyRef = inject(DestroyRef);
    afterNextRender(() => {
      if (!('ResizeObserver' in window)) return; // in a unit test nothing has a size
      const sizes = new ResizeObserver(() => this.tmqMeasured.emit(host.offsetHeight));
      sizes.observe(host);
      destroyRef.onDestroy(() => sizes.disconnect());
    });
  }
}
