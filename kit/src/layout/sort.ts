import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';

export type SortDirection = 'ASCENDING' | 'DESCENDING';

/** Heading cell of a `kit-table` that its rows can be sorted by. */
@Component({
  selector: 'th[kitSort]',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[attr.aria-sort]': 'active() ? sortDirection().toLowerCase() : null' },
  template: `<ng-content />`,
})
export class KitSort {
  readonly sortable = input(true, { transform: booleanAttribute });
  readonly active = input(false, { transform: booleanAttribute });
  readonly sortDirection = input<SortDirection>('ASCENDING');
  readonly iconAlignment = input<'start' | 'end'>('end');
}
