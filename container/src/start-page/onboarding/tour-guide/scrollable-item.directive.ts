import { Directive, ElementRef, inject, input } from '@angular/core';

/** Marks an element, so that its list can find it by the key and scroll to it. */
@Directive({ selector: '[tmqScrollableItem]' })
export class ScrollableItemDirective {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  readonly key = input.required<unknown>({ alias: 'tmqScrollableItem' });

  scrollIntoView(): void {
    this.host.scrollIntoView({ behavior: 'smooth', block: 'nearest' });
  }
}
