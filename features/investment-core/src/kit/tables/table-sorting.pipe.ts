import { inject, LOCALE_ID, Pipe, type PipeTransform } from '@angular/core';
import { sortTableData, type TableHeading, type TableSorting } from './table-headings';

/** What a table is sorted by when that heading is the active one. */
export function tableSortingOf({ key, sortDirection }: TableHeading, rowLimit?: number): TableSorting {
  return { key, direction: sortDirection, rowLimit };
}

/** The rows of a table in their order, no more than its limit. */
@Pipe({ name: 'tableSorting' })
export class TableSortingPipe implements PipeTransform {
  private readonly locale = inject(LOCALE_ID);

  transform<T extends object>(rows: readonly T[], sorting?: TableSorting | false): readonly T[] {
    if (!sorting || rows.length === 0) return rows;
    return sortTableData(rows, sorting, this.locale).slice(0, sorting.rowLimit || undefined);
  }
}
