/** Names choices that have no name of their own by the heading above them, but by none of another choice or row. */
export function headingAbove(element: HTMLElement): string | undefined {
  const page = element.closest('.ion-page, [role=dialog]') ?? element.ownerDocument;
  return [...page.querySelectorAll('h1, h2, h3')]
    .findLast(
      (heading) =>
        element.compareDocumentPosition(heading) & Node.DOCUMENT_POSITION_PRECEDING &&
        heading.textContent.trim() &&
        !heading.closest('kit-option, kit-item'),
    )
    ?.textContent.trim();
}
