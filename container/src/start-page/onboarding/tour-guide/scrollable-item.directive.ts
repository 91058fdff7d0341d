import { Directive, ElementRef, inject, input } from '@angular/core';

/** A place that its list can scroll to by its key. */
@Directive({ selector: '[tmqScrollableItem]' })
export class ScrollableItemDirective {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  readonly key = input.required<unknown>({ alias: 'tmqScrollableItem' });

  scrollIntoView(): void {
    this.host.scrollIntoView({ behavior: 'smooth', block: 'nearest' });
  }
}
