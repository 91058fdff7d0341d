export enum SortDirection {
  Ascending = 'ASCENDING',
  Descending = 'DESCENDING',
}

/** Returns a sorted copy. Equal items keep their order, and items without a value come last. */
export function sortBy<T>(
  items: readonly T[],
  key: keyof T,
  direction: SortDirection | `${SortDirection}`,
  caseSensitive = true,
): T[] {
  const isMissing = ({ [key]: value }: T) => value === undefined || value === null || Number.isNaN(value);
  const valueOf = (item: T) => (caseSensitive ? item[key] : String(item[key]).toLowerCase());
  const sign = direction === SortDirection.Ascending ? 1 : -1;
  return items.toSorted((first, second) => {
    if (isMissing(first) || isMissing(second)) return Number(isMissing(first)) - Number(isMissing(second));
    const [a, b] = [valueOf(first), valueOf(second)];
    return a < b ? -sign : a > b ? sign : 0;
  });
}
