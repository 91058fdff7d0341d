import { ChangeDetectionStrategy, Component, Directive, input, output, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitSort } from '@tx-q7700/kit';
import { findIndexOfActiveHeading, type TableHeading, type TableSorting, updateTableHeadings } from './table-headings';
import { tableSortingOf } from './table-sorting.pipe';

/** The columns of one table, and what the customer sorts it by. Outlives new rows. */
export class TableColumns {
  readonly headings = signal<readonly TableHeading[]>([]);
  /** For the pipe `tableSorting`. */
  readonly sorting = signal<TableSorting | undefined>(undefined);

  constructor(
    private readonly initial: readonly TableHeading[],
    private readonly rowLimit?: number,
  ) {
    this.set(structuredClone(initial) as TableHeading[]);
  }

  press(index: number): void {
    if (!this.headings()[index]?.sortable) return;
    const headings = structuredClone(this.headings()) as TableHeading[];
    updateTableHeadings(index, headings, this.initial[index]!.sortDirection);
    this.set(headings);
  }

  private set(headings: readonly TableHeading[]): void {
    this.headings.set(headings);
    const active = headings[findIndexOfActiveHeading(headings)];
    this.sorting.set(active && tableSortingOf(active, this.rowLimit));
  }
}

/** The head row of a `kit-table`. */
@Component({
  selector: 'tr[cx3TableHeadings]',
  imports: [KitSort, TranslatePipe],
  template: `
    @for (heading of columns().headings(); track heading.key) {
      <th
        kitSort
        [class.end]="heading.textAlignment === 'end'"
        [iconAlignment]="heading.iconAlignment"
        [sortable]="sortable() && heading.sortable"
        [active]="heading.active"
        [sortDirection]="heading.sortDirection"
        (click)="sortable() && columns().press($index)"
      >
        {{ heading.translationKey | translate }}
      </th>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TableHeadingsComponent {
  readonly columns = input.required<TableColumns>({ alias: 'cx3TableHeadings' });
  readonly sortable = input(true);
}

/** A row that can be pressed anywhere; by key it is reached by the button around its name. */
@Directive({ selector: 'tr[cx3TableRow]', host: { '(click)': 'rowSelect.emit()', '[style.cursor]': '"pointer"' } })
export class TableRowDirective {
  readonly rowSelect = output();
}
