/**
 * The text of the last heading before the element, to name a group of options without a label. Skips headings inside an
 * option or a row.
 */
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
