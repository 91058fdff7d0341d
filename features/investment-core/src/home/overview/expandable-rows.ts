import { computed, linkedSignal, type Signal } from '@angular/core';

/** More rows than these are shown on request. */
export const EXPAND_COLLAPSE_LIMIT = 10;

/** The rows of a section that a long list shortens; what the customer chose before is how it begins. */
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
