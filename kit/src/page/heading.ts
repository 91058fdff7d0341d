import { afterEveryRender } from '@angular/core';

const SEPARATOR = ' – ';

/** Overlays above the page. They keep the focus while a page opens. */
const ABOVE = '.kit-overlay, ion-popover, ion-toast';

/**
 * Uses the page's heading in the document's title, and focuses it when the page opens, so that keyboard and screen
 * reader start there. If the heading is rendered later, both wait for it.
 */
export class PageHeading {
  private isInView = false;
  private awaitsFocus = false;

  /** If `windowTitle` returns a text, the document's title contains it instead of the heading. */
  constructor(
    private readonly page: HTMLElement,
    private readonly windowTitle: () => string,
  ) {
    afterEveryRender({ read: () => this.update() });
  }

  enter(): void {
    this.isInView = true;
    this.takeFocus();
  }

  leave(): void {
    this.isInView = false;
    this.awaitsFocus = false;
  }

  /** Call it when the whole content of the page has changed, for example at the next step of a flow. */
  takeFocus(): void {
    this.awaitsFocus = true;
    this.update();
  }

  private update(): void {
    if (!this.isInView && !this.awaitsFocus) return;
    // A page that shows only a message has no `h1`: use the message's heading.
    const heading =
      this.page.querySelector<HTMLElement>('h1:not([hidden])') ??
      this.page.querySelector<HTMLElement>('.kit-empty-state.is-page > h2');
    const name = heading?.textContent.replace(/\s+/g, ' ').trim();
    if (!heading || !name) return;
    const { ownerDocument } = heading;
    if (this.isInView) nameDocument(ownerDocument, this.windowTitle() || name);
    const { activeElement } = ownerDocument;
    // The loading overlay returns the focus to the previous element when it closes, so wait until it has gone.
    if (!this.awaitsFocus || activeElement?.closest('.kit-overlay.kit-loading')) return;
    this.awaitsFocus = false;
    // Keeps the focus in a dialog or in a field that the page has focused.
    if (activeElement?.closest(ABOVE) || (this.page.contains(activeElement) && activeElement !== this.page)) return;
    if (!heading.hasAttribute('tabindex')) heading.tabIndex = -1;
    heading.focus({ preventScroll: true });
  }
}

/** Keeps the app's name at the end of the title. Container and feature applications both call this. */
function nameDocument(document: Document, name: string): void {
  const title = `${name}${SEPARATOR}${document.title.split(SEPARATOR).at(-1)}`;
  if (document.title !== title) document.title = title;
}
