import { afterNextRender, computed, ElementRef, inject, type Signal, signal } from '@angular/core';
import { headingAbove } from '@tx-q7700/kit';

/** What a group of choices is called: by its own label, else by the heading above it, which asks the question. */
export function groupName(label: () => string | undefined): Signal<string | undefined> {
  const group = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const question = signal<string | undefined>(undefined);
  afterNextRender({ read: () => question.set(headingAbove(group)) });
  return computed(() => label() || question());
}
