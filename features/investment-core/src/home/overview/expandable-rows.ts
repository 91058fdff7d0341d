import { computed, linkedSignal, type Signal } from '@angular/core';

/** The number of rows that are shown until the customer expands the list. */
export const EXPAND_COLLAPSE_LIMIT = 10;

/** The rows of a section with a long list. Starts expanded if the customer has expanded the list before. */
export class ExpandableRows<T> {
  readonly isExpanded = linkedSignal(() => this.listExpanded());
  readonly canExpand = computed(() => this.rows().length > EXPAND_COLLAPSE_LIMIT);
  readonly shown = computed(() => (this.isExpanded() ? this.rows() : this.rows().slice(0, EXPAND_COLLAPSE_LIMIT)));

  constructor(
    private readonly rows: Signal<readonly T[]>,
    private readonly listExpanded: Signal<boolean>,
  ) {}

  toggle(): boolean {
    this.isExpanded.update((isExpanded) => !isExpanded);
    return this.isExpanded();
  }
}
