import { afterNextRender, computed, ElementRef, inject, type Signal, signal } from '@angular/core';
import { headingAbove } from '@tx-q7700/kit';

/** The accessible name of a group of choices: its label, or the heading above it if there is no label. */
export function groupName(label: () => string | undefined): Signal<string | undefined> {
  const group = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const question = signal<string | undefined>(undefined);
  afterNextRender({ read: () => question.set(headingAbove(group)) });
  return computed(() => label() || question());
}
