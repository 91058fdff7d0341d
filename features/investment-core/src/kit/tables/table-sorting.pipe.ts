import { inject, LOCALE_ID, Pipe, type PipeTransform } from '@angular/core';
import { sortTableData, type TableHeading, type TableSorting } from './table-headings';

/** The sorting that belongs to the active heading. */
export function tableSortingOf({ key, sortDirection }: TableHeading, rowLimit?: number): TableSorting {
  return { key, direction: sortDirection, rowLimit };
}

/** Sorts the rows of a table, and limits their number. */
@Pipe({ name: 'tableSorting' })
export class TableSortingPipe implements PipeTransform {
  private readonly locale = inject(LOCALE_ID);

  transform<T extends object>(rows: readonly T[], sorting?: TableSorting | false): readonly T[] {
    if (!sorting || rows.length === 0) return rows;
    return sortTableData(rows, sorting, this.locale).slice(0, sorting.rowLimit || undefined);
  }
}
