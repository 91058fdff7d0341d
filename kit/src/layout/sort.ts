/*
 * Makes a table heading show how its column is sorted, without sorting anything: the page handles
 * the click and passes `active` and `sortDirection` back in. The text is projected once, into a
 * template that is rendered with or without the button.
 */
import { NgTemplateOutlet } from '@angular/common';
import { booleanAttribute, ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { KitIcon } from '../icons';

export type SortDirection = 'ASCENDING' | 'DESCENDING';

/** A column heading of a `kit-table` with a button to sort by this column. */
@Component({
  selector: 'th[kitSort]',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitIcon, NgTemplateOutlet],
  host: { '[attr.aria-sort]': 'sorted()' },
  template: `
    @if (sortable()) {
      <button type="button" [class.icon-first]="iconAlignment() === 'start'">
        <ng-container [ngTemplateOutlet]="text" />
        <kit-icon [name]="sorted() === 'ascending' ? 'arrow-up' : 'arrow-down'" />
      </button>
    } @else {
      <ng-container [ngTemplateOutlet]="text" />
    }
    <ng-template #text><ng-content /></ng-template>
  `,
})
export class KitSort {
  readonly sortable = input(true, { transform: booleanAttribute });
  readonly active = input(false, { transform: booleanAttribute });
  readonly sortDirection = input<SortDirection>('ASCENDING');
  readonly iconAlignment = input<'start' | 'end'>('end');
  /**
   * Null removes `aria-sort`; the button then shows the down arrow. Lower case turns the direction
   * into the values that ARIA defines.
   */
  protected readonly sorted = computed(() =>
    this.sortable() && this.active() ? this.sortDirection().toLowerCase() : null,
  );
}
