import { afterEveryRender } from '@angular/core';

const SEPARATOR = ' – ';

/** Layers above the pages, which keep the focus while a page comes into view. */
const ABOVE = '.kit-overlay, ion-popover, ion-toast';

/**
 * The heading of a page: it names the page in the document's title, and gets the focus when the page comes into view, so
 * that keys and screen readers go on from there. Both wait for a heading that comes with the page's data.
 */
export class PageHeading {
  private isInView = false;
  private awaitsFocus = false;

  constructor(private readonly page: HTMLElement) {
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

  /** Call it when the page has changed as a whole, as for the next step of a flow. */
  takeFocus(): void {
    this.awaitsFocus = true;
    this.update();
  }

  private update(): void {
    if (!this.isInView && !this.awaitsFocus) return;
    // A page that has nothing but a message is called by that.
    const heading =
      this.page.querySelector<HTMLElement>('h1:not([hidden])') ??
      this.page.querySelector<HTMLElement>('.kit-empty-state.is-page > h2');
    const name = heading?.textContent.replace(/\s+/g, ' ').trim();
    if (!heading || !name) return;
    const { ownerDocument } = heading;
    if (this.isInView) nameDocument(ownerDocument, name);
    const { activeElement } = ownerDocument;
    // The loading overlay would give the focus back to the page before, so the heading waits until it has gone.
    if (!this.awaitsFocus || activeElement?.closest('.kit-overlay.kit-loading')) return;
    this.awaitsFocus = false;
    // A field that the page has chosen keeps it, and so does a dialog.
    if (activeElement?.closest(ABOVE) || (this.page.contains(activeElement) && activeElement !== this.page)) return;
    if (!heading.hasAttribute('tabindex')) heading.tabIndex = -1;
    heading.focus({ preventScroll: true });
  }
}

/** The app's own name stays at the end, whichever application names the page. */
function nameDocument(document: Document, name: string): void {
  const title = `${name}${SEPARATOR}${document.title.split(SEPARATOR).at(-1)}`;
  if (document.title !== title) document.title = title;
}
