import { NgTemplateOutlet } from '@angular/common';
import { booleanAttribute, ChangeDetectionStrategy, Component, computed, input } from '@angular/core';

export type SortDirection = 'ASCENDING' | 'DESCENDING';

/** Heading cell of a `kit-table` that its rows can be sorted by. */
@Component({
  selector: 'th[kitSort]',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [NgTemplateOutlet],
  host: { '[attr.aria-sort]': 'sorted()' },
  template: `
    @if (sortable()) {
      <button type="button" [class.icon-first]="iconAlignment() === 'start'">
        <ng-container [ngTemplateOutlet]="text" />
        <svg class="kit-icon" viewBox="0 0 24 24" aria-hidden="true">
          <path
            [attr.d]="
              sorted() === 'ascending'
                ? 'M12 19.500V5M5.500 11 12 4.500l6.500 6.500'
                : 'M12 4.500V19M5.500 13l6.500 6.500 6.500-6.500'
            "
          />
        </svg>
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
  protected readonly sorted = computed(() =>
    this.sortable() && this.active() ? this.sortDirection().toLowerCase() : null,
  );
}
