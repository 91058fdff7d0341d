import { afterNextRender, computed, ElementRef, inject, type Signal, signal } from '@angular/core';

/** What a group of choices is called: by its own label, else by the heading above it, which asks the question. */
export function groupName(label: () => string | undefined): Signal<string | undefined> {
  const group = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const question = signal<string | undefined>(undefined);
  afterNextRender({
    read: () => {
      const headings = [...(group.closest('cvx-form-page')?.querySelectorAll('h1, h2, h3') ?? [])];
      const above = headings.findLast(
        (heading) =>
          group.compareDocumentPosition(heading) & Node.DOCUMENT_POSITION_PRECEDING &&
          !heading.closest('kit-option, kit-item'),
      );
      question.set(above?.textContent?.trim());
    },
  });
  return computed(() => label() || question());
}
