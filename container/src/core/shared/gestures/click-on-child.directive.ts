import { Directive, ElementRef, inject, input, output } from '@angular/core';

export interface ClickedChild {
  tagName: string;
  /** The child's markup. */
  content: string;
  attributes: Readonly<Record<string, string>>;
}

/** For texts that the bank has written: nothing in them opens by itself, the screen hears of each press on a link. */
@Directive({ selector: '[tmqClickOnChild]', host: { '(click)': 'onClick($event)' } })
export class ClickOnChildDirective {
  readonly clickableTags = input(['a'], {
    alias: 'tmqClickOnChild',
    transform: (tags: readonly string[] | '' | null | undefined) => (tags?.length ? [...tags] : ['a']),
  });
  readonly childClicked = output<ClickedChild>();
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  protected onClick(event: Event): void {
    event.preventDefault();
    const tags = this.clickableTags().map((tag) => tag.toUpperCase());
    let element = event.target as Element | null;
    while (element && element !== this.host && !tags.includes(element.tagName.toUpperCase()))
      element = element.parentElement;
    if (!element || element === this.host) return;
    this.childClicked.emit({
      tagName: element.tagName,
      content: element.innerHTML,
      attributes: Object.fromEntries([...element.attributes].map(({ name, value }) => [name, value])),
    });
  }
}
