/*
 * Tests the sorting of tables at three levels: through the headings of rendered security tables,
 * through `sortTableData` directly, and through the pipe that also limits the rows. The rendered
 * tests press headings and read `aria-sort` or the name cells after the fixture has become stable.
 * The direct tests use small rows whose expected order can be worked out by hand.
 */
import { TestBed } from '@angular/core/testing';
import { expect, test } from 'vitest';
import { SortDirection } from '../../shell';
import { provideInvestmentTesting } from '../../testing';
import { SecurityTableComponent, SecurityTableWithHoldingComponent, sortTableData, TableSortingPipe } from '../index';

test('a column starts with its own direction and reverses it with each press, without an effect on other tables', async () => {
  TestBed.configureTestingModule({ providers: provideInvestmentTesting() });
  const show = () => {
    const fixture = TestBed.createComponent(SecurityTableWithHoldingComponent);
    const root = fixture.nativeElement as HTMLElement;
    const sorting = async () => {
      await fixture.whenStable();
      // Null means that no column is active, as in a table that has not been pressed yet.
      const heading = root.querySelector('th[aria-sort]');
      return heading && `${heading.textContent.trim()} ${heading.getAttribute('aria-sort')}`;
    };
    return { sorting, press: (index: number) => root.querySelectorAll<HTMLElement>('th button')[index].click() };
  };
  const table = show();
  const seen = [await table.sorting()];
  // Market value is pressed twice, then the name twice, then the quote. A newly chosen column
  // takes its own first direction, and a second press reverses it.
  for (const index of [1, 1, 0, 0, 5]) {
    table.press(index);
    seen.push(await table.sorting());
  }
  expect(seen).toEqual([
    null,
    'investment.table.market-value descending',
    'investment.table.market-value ascending',
    'investment.table.name ascending',
    'investment.table.name descending',
    'investment.table.quote descending',
  ]);
  // A new table must start without sorting. This would fail if a press changed the shared heading
  // sets instead of a copy.
  expect(await show().sorting()).toBe(seen[0]);
});

test('rows keep their original order until all of them have been loaded', async () => {
  TestBed.configureTestingModule({ providers: provideInvestmentTesting() });
  const fixture = TestBed.createComponent(SecurityTableComponent);
  const securities = ['Bornholm', 'Als', 'Samsø'].map((name) => ({ id: name, name }));
  fixture.componentRef.setInput('securities', securities);
  const names = async (sortable: boolean, pressed = false) => {
    fixture.componentRef.setInput('sortable', sortable);
    // The new input has to be rendered before the heading is pressed, because a press is ignored
    // while the table is not sortable.
    await fixture.whenStable();
    if (pressed) fixture.nativeElement.querySelector('th button').click();
    await fixture.whenStable();
    const cells = (fixture.nativeElement as HTMLElement).querySelectorAll('td.lead');
    return [...cells].map((cell) => cell.textContent.trim());
  };
  expect(await names(true, true)).toEqual(['Als', 'Bornholm', 'Samsø']);
  expect(await names(false)).toEqual(['Bornholm', 'Als', 'Samsø']);
  // Each change of `sortable` resets the headings to their initial state, so the earlier press on
  // the name is forgotten.
  expect(await names(true)).toEqual(['Bornholm', 'Als', 'Samsø']);
});

test('rows are sorted by amounts, dates and Danish names, and rows without a value are last', () => {
  const dkk = (amount: number) => ({ amount, currencyCode: 'DKK' });
  // The rows cover the special values: a nested amount that counts as 100, an amount of null, a
  // missing day, and a price of `NaN`, which counts as no value.
  const rows = [
    { name: 'Østers', value: { amount: 9 }, day: { epochMilli: 3 }, price: dkk(90) },
    { name: 'ål', value: null, day: { epochMilli: 1 }, price: { amount: 700, currencyCode: 'USD' } },
    { name: 'Bornholm', value: { amount: { amount: 100 } }, day: { epochMilli: 2 }, price: { amount: NaN } },
    { name: 'abe', value: { amount: -2 }, price: dkk(200) },
  ];
  const names = (key: string, direction: SortDirection) =>
    sortTableData(rows, { key, direction }).map(({ name }) => name);
  expect(names('name', SortDirection.Ascending)).toEqual(['abe', 'Bornholm', 'Østers', 'ål']);
  expect(names('value', SortDirection.Ascending)).toEqual(['abe', 'Østers', 'Bornholm', 'ål']);
  expect(names('value', SortDirection.Descending)).toEqual(['Bornholm', 'Østers', 'abe', 'ål']);
  expect(names('day', SortDirection.Descending)).toEqual(['Østers', 'Bornholm', 'ål', 'abe']);
  // The currencies are ordered by code in both directions, so 200 and 90 in DKK come before 700 in
  // USD, although the order is descending. The unknown price is last.
  expect(names('price', SortDirection.Descending)).toEqual(['abe', 'Østers', 'ål', 'Bornholm']);
});

test('a table shows at most as many rows as its limit', () => {
  TestBed.configureTestingModule({ providers: provideInvestmentTesting() });
  // The pipe injects the locale when it is constructed, which fails outside an injection context.
  const pipe = TestBed.runInInjectionContext(() => new TableSortingPipe());
  const rows = [3, 1, 5, 2, 4].map((no) => ({ no }));
  const sorted = (rowLimit?: number) =>
    pipe.transform(rows, { key: 'no', direction: SortDirection.Ascending, rowLimit }).map(({ no }) => no);
  // A limit of 0 means no limit, just like a missing one, and a limit above the number of rows has
  // no effect.
  expect([sorted(3), sorted(10), sorted(0), sorted()].map(String)).toEqual([
    '1,2,3',
    '1,2,3,4,5',
    '1,2,3,4,5',
    '1,2,3,4,5',
  ]);
  // Without a sorting, the pipe returns the same array and not a copy.
  expect(pipe.transform(rows)).toBe(rows);
});
