import type { Amount } from '@tx-q7700/corvelle-sdk';
import { SortDirection } from '../../shell';

export interface TableHeading {
  /** The field to sort by. */
  key: string;
  translationKey: string;
  sortable: boolean;
  sortDirection: SortDirection;
  iconAlignment: 'start' | 'end';
  textAlignment: 'start' | 'end';
  /** True if the table is sorted by this column. */
  active: boolean;
}

export interface TableSorting {
  key: string;
  direction: SortDirection;
  rowLimit?: number;
}

const text = (key: string, translationKey: string): TableHeading => ({
  key,
  translationKey,
  sortable: true,
  sortDirection: SortDirection.Ascending,
  iconAlignment: 'end',
  textAlignment: 'start',
  active: false,
});
/** Figures start in descending order, because customers want to see the largest or latest first. */
const figure = (key: string, translationKey: string): TableHeading => ({
  ...text(key, translationKey),
  sortDirection: SortDirection.Descending,
  iconAlignment: 'start',
  textAlignment: 'end',
});
const active = (heading: TableHeading): TableHeading => ({ ...heading, active: true });

/**
 * The initial columns of each table. Each table works on a copy. The tables of the overview have no active column at
 * first, because the bank sends their rows in the order that the customer has chosen in the settings.
 */
export const TableHeadingSets = {
  overviewSecurities_V1: [
    text('name', 'investment.table.name'),
    figure('marketValue', 'investment.table.market-value'),
    figure('returnSinceBought', 'investment.table.return-since-bought'),
    figure('returnThisYear', 'investment.table.return-this-year'),
    figure('deltaQuotePercent', 'investment.table.change-today'),
    figure('quote', 'investment.table.quote'),
  ],
  overviewCustodyAccounts_V1: [
    text('name', 'investment.table.name'),
    figure('value', 'investment.table.market-value'),
    figure('returnSinceBought', 'investment.table.return-since-bought'),
    figure('returnThisYear', 'investment.table.return-this-year'),
  ],
  overviewPoolAccounts: [
    text('name', 'investment.table.name'),
    figure('value', 'investment.table.value'),
    figure('unsettledReturn', 'investment.table.return-this-year'),
  ],
  custodyAccounts: [
    text('name', 'investment.table.name'),
    active(figure('value', 'investment.table.value')),
    figure('returnTodayPercentage', 'investment.table.change-today'),
    // Not sortable, because some accounts have no cash value.
    { ...figure('cashValue', 'account-table-headers.cash-value'), sortable: false },
    figure('returnThisYearPercentage', 'account-table-headers.this-year'),
    figure('returnThisYear', 'investment.table.return-this-year'),
  ],
  poolAccounts: [
    text('name', 'investment.table.name'),
    active(figure('value', 'investment.table.value')),
    figure('depositsYearToDate', 'account-table-headers.deposits-this-year'),
    figure('unsettledReturn', 'investment.table.return-this-year'),
    figure('unsettledValueDate', 'account-table-headers.value-date'),
  ],
  securitiesInHolding: [
    text('name', 'investment.table.name'),
    active(figure('marketValue', 'investment.table.value')),
    figure('returnThisYearPercentage', 'account-table-headers.this-year'),
    figure('returnThisYear', 'investment.table.return-this-year'),
    figure('totalAveragePurchasePrice', 'account-table-headers.average-purchase-price'),
    figure('deltaQuotePercent', 'investment.table.change-today'),
    figure('quote', 'investment.table.quote'),
  ],
  securities: [
    text('name', 'investment.table.name'),
    figure('quoteTimestamp', 'investment.table.updated'),
    figure('deltaQuotePercent', 'investment.table.change-today'),
    figure('quote', 'investment.table.quote'),
  ],
  tradeOverviewHistoricTransactions: [
    text('name', 'investment.table.name'),
    active(figure('atDisposalDate', 'investment.table.date')),
    figure('quote', 'investment.table.quote'),
    figure('quantity', 'investment.table.quantity'),
  ],
} as const satisfies Record<string, readonly TableHeading[]>;

export function findIndexOfActiveHeading(headings: readonly TableHeading[]): number {
  return headings.findIndex((heading) => heading.active);
}

/**
 * Sorts the table by another column. If the customer presses the active column, its direction is reversed. With
 * `isPressed` false, the direction stays.
 */
export function updateTableHeadings(
  index: number,
  headings: TableHeading[],
  defaultDirection: SortDirection,
  isPressed = true,
): void {
  const heading = headings[index];
  if (!heading) return;
  if (isPressed) heading.sortDirection = heading.active ? opposite(heading.sortDirection) : defaultDirection;
  for (const each of headings) each.active = each === heading;
}

const opposite = (direction: SortDirection) =>
  direction === SortDirection.Ascending ? SortDirection.Descending : SortDirection.Ascending;

/**
 * Returns a sorted copy. Rows without a value are last in both directions, and equal rows keep their order. Amounts are
 * grouped by currency, because different currencies can't be compared.
 */
export function sortTableData<T extends object>(
  rows: readonly T[],
  { key, direction }: TableSorting,
  locale = 'da',
): T[] {
  const { compare } = new Intl.Collator(locale, { numeric: true });
  const sign = direction === SortDirection.Ascending ? 1 : -1;
  const values = new Map(rows.map((row) => [row, valueOf(row[key as keyof T])]));
  return rows.toSorted((first, second) => {
    const [a, b] = [values.get(first), values.get(second)];
    if (a === undefined || b === undefined) return Number(a === undefined) - Number(b === undefined);
    const [inA, inB] = [currencyOf(first[key as keyof T]), currencyOf(second[key as keyof T])];
    if (inA !== inB) return compare(inA, inB);
    return sign * (typeof a === 'number' && typeof b === 'number' ? a - b : compare(String(a), String(b)));
  });
}

const currencyOf = (field: unknown) => (field as Partial<Amount> | undefined)?.currencyCode ?? '';

/** The value by which amounts, returns and dates are compared. */
function valueOf(field: unknown): string | number | undefined {
  if (field instanceof Date) return field.getTime();
  // An unknown amount is `NaN`.
  if (Number.isNaN(field)) return undefined;
  if (typeof field !== 'object') return field as string | number | undefined;
  if (field === null) return undefined;
  return valueOf((field as { amount?: unknown }).amount ?? (field as { epochMilli?: unknown }).epochMilli);
}
