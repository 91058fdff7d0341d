import { Directive, ElementRef, inject, input, output } from '@angular/core';

export interface ClickedChild {
  tagName: string;
  /** The HTML of the pressed element. */
  content: string;
  attributes: Readonly<Record<string, string>>;
}

/** For HTML from the bank: links in it don't open by themselves. The screen gets an event for each press instead. */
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
