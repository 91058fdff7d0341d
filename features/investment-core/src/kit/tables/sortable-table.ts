import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  contentChild,
  Directive,
  inject,
  input,
  linkedSignal,
  output,
  TemplateRef,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitSort } from '@tx-q7700/kit';
import { findIndexOfActiveHeading, type TableHeading, TableHeadingSets, updateTableHeadings } from './table-headings';
import { tableSortingOf, TableSortingPipe } from './table-sorting.pipe';

/** A row that can be clicked anywhere. For the keyboard, its name must be a button. */
@Directive({ selector: 'tr[cx3TableRow]', host: { '(click)': 'rowSelect.emit()', '[style.cursor]': '"pointer"' } })
export class TableRowDirective {
  readonly rowSelect = output();
}

/** Repeats a row of a sortable table for each record. `by` is the field that identifies a record. */
@Directive({ selector: '[cx3TableRows]' })
export class TableRowsDirective<T extends object> {
  readonly row = inject<TemplateRef<{ $implicit: T }>>(TemplateRef);
  readonly cx3TableRowsOf = input.required<readonly T[]>();
  readonly cx3TableRowsBy = input.required<keyof T>();

  static ngTemplateContextGuard<T extends object>(
    _: TableRowsDirective<T>,
    context: unknown,
  ): context is { $implicit: T } {
    return !!context;
  }
}

/** A `kit-table` that the customer can sort by its column headings. It stays sorted when the rows change. */
@Component({
  selector: 'table[cx3SortableTable]',
  imports: [KitSort, NgTemplateOutlet, TableSortingPipe, TranslatePipe],
  template: `
    <ng-content select="colgroup" />
    <thead>
      <tr>
        @for (heading of headings(); track heading.key) {
          <th
            kitSort
            [class.end]="heading.textAlignment === 'end'"
            [iconAlignment]="heading.iconAlignment"
            [sortable]="sortable() && heading.sortable"
            [active]="heading.active"
            [sortDirection]="heading.sortDirection"
            (click)="press($index)"
          >
            {{ heading.translationKey | translate }}
          </th>
        }
      </tr>
    </thead>
    <tbody>
      @for (record of rows().cx3TableRowsOf() | tableSorting: sorting(); track record[rows().cx3TableRowsBy()]) {
        <ng-container [ngTemplateOutlet]="rows().row" [ngTemplateOutletContext]="{ $implicit: record }" />
      }
    </tbody>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SortableTableComponent {
  readonly headingSet = input.required<keyof typeof TableHeadingSets>({ alias: 'cx3SortableTable' });
  /** While this is false, the rows keep their original order. Set it to true when all rows have been loaded. */
  readonly sortable = input(true);
  /** Shows only the first rows, after sorting. */
  readonly rowLimit = input<number>();

  protected readonly rows = contentChild.required<TableRowsDirective<object>>(TableRowsDirective);
  protected readonly headings = linkedSignal<boolean, readonly TableHeading[]>({
    source: this.sortable,
    computation: () => TableHeadingSets[this.headingSet()],
  });
  protected readonly sorting = computed(() => {
    const active = this.headings()[findIndexOfActiveHeading(this.headings())];
    return this.sortable() && active && tableSortingOf(active, this.rowLimit());
  });

  protected press(index: number): void {
    if (!this.sortable() || !this.headings()[index]!.sortable) return;
    const headings = structuredClone(this.headings()) as TableHeading[];
    updateTableHeadings(index, headings, TableHeadingSets[this.headingSet()][index]!.sortDirection);
    this.headings.set(headings);
  }
}

/** The imports of a component with a sortable table. */
export const SORTABLE_TABLE = [SortableTableComponent, TableRowDirective, TableRowsDirective] as const;
