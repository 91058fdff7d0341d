import { Pipe, type PipeTransform } from '@angular/core';
import { sortBy, type SortDirection } from '../../shell';

/**
 * The position of a value in a list, starting at 1, or 0 if it is missing. With `key`, records are compared by this
 * field.
 */
@Pipe({ name: 'indexOf' })
export class IndexOfPipe implements PipeTransform {
  transform<T>(list: readonly T[] | null | undefined, value: T, key?: keyof T): number {
    if (!list) return 0;
    if (key === undefined) return list.indexOf(value) + 1;
    const wanted = value?.[key];
    return wanted === undefined ? 0 : list.findIndex((entry) => entry[key] === wanted) + 1;
  }
}

/** The index of a value, or -1 if it is missing. Null without a list or a value. */
@Pipe({ name: 'toIndex' })
export class ToIndexPipe implements PipeTransform {
  transform<T>(list: readonly T[] | null | undefined, value: T | null | undefined): number | null {
    return list?.length && value ? list.indexOf(value) : null;
  }
}

export interface SortOption<T> {
  propertyName: keyof T;
  direction: SortDirection | `${SortDirection}`;
  isCaseSensitive?: boolean;
}

@Pipe({ name: 'sorting' })
export class SortingPipe implements PipeTransform {
  transform<T>(items: readonly T[], { propertyName, direction, isCaseSensitive }: SortOption<T>): T[] {
    return sortBy(items, propertyName, direction, isCaseSensitive);
  }
}
