/*
 * Listens for clicks on its host, searches from the clicked element up to the host for a wanted
 * tag, and emits a plain copy of what it finds. One listener on the host is enough for HTML that
 * is inserted later.
 */
import { Directive, ElementRef, inject, input, output } from '@angular/core';

export interface ClickedChild {
  /** In capital letters. */
  tagName: string;
  content: string;
  attributes: Readonly<Record<string, string>>;
}

/**
 * Emits when the customer clicks a link in HTML content, or another of the given tags. The browser doesn't follow the
 * link.
 */
@Directive({ selector: '[cx3ClickOnChild]', host: { '(click)': 'onClick($event)' } })
export class ClickOnChildDirective {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly cx3ClickOnChild = input<readonly string[] | '' | null>();
  readonly childClicked = output<ClickedChild>();

  protected onClick(event: Event): void {
    // Comes before the search, so the browser's own action is cancelled for a click anywhere in
    // the host.
    event.preventDefault();
    const child = this.findChild(event.target as Element | null);
    if (!child) return;
    const attributes = Object.fromEntries(Array.from(child.attributes, ({ name, value }) => [name, value]));
    this.childClicked.emit({ tagName: child.tagName.toUpperCase(), content: child.innerHTML, attributes });
  }

  private findChild(clicked: Element | null): Element | undefined {
    // Null, an empty text and an empty list all mean links. Both sides are compared in capital
    // letters.
    const tags = (this.cx3ClickOnChild() || ['a']).map((tag) => tag.toUpperCase());
    if (tags.length === 0) tags.push('A');
    // Stops before the host, so the host itself is never a match.
    for (let element = clicked; element && element !== this.host; element = element.parentElement)
      if (tags.includes(element.tagName.toUpperCase())) return element;
    return undefined;
  }
}
