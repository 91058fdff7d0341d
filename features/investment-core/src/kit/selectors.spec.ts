/*
 * Tests four small components of the kit in a rendered page: the period selector, the date range
 * selector, the list of market indices and the section header. Before each test, the service for
 * market information is replaced by one mock function, which the tests of market indices give an
 * answer before they render. The tests then click real buttons or rows, change inputs with `set`,
 * and compare the emitted values and the visible text.
 */
import { TestBed } from '@angular/core/testing';
import { FakeOverlays } from '@tx-q7700/kit/testing';
import { NEVER, of, Subject, throwError } from 'rxjs';
import { beforeEach, expect, test, vi } from 'vitest';
import { INFO_SERVICE } from '../contract';
import { provideInvestmentTesting, show, useTexts } from '../testing';
import {
  ChartSegmentedControlComponent,
  DateRangeSelectorComponent,
  InvestmentSectionHeaderComponent,
  MarketIndicesListComponent,
} from './index';
import texts from './texts/da.json';

const getMarketIndices = vi.fn();

beforeEach(() => {
  TestBed.configureTestingModule({
    providers: [provideInvestmentTesting(), { provide: INFO_SERVICE, useValue: { getMarketIndices } }],
  });
  useTexts(texts, 'da');
});

test('a selected period emits its index first, and only if the index has changed', async () => {
  const items = [
    { id: 'day', text: '1 dag', return: 0.004 },
    { id: 'year', text: '1 år', return: null },
  ];
  const { component, root, set } = await show(ChartSegmentedControlComponent, { items });
  // Both outputs write to one list, so their order is checked too. The index is there as soon as
  // the clicks return, but the id has to be awaited, and "day" is not expected although its button
  // was pressed first.
  const heard: unknown[] = [];
  component.selectedIndexChange.subscribe((index) => heard.push(index));
  component.segmentSelect.subscribe(({ id }) => heard.push(id));

  await set({ selectedIndex: 0 });
  const buttons = root.querySelectorAll('button');
  buttons[0].click();
  buttons[1].click();
  expect(heard).toEqual([0, 1]);
  await vi.waitFor(() => expect(heard).toEqual([0, 1, 'year']));
  await set({ value: items[0] });
  expect(heard).toEqual([0, 1, 'year', 0]);
});

test('a date range is emitted when both days are chosen, even if it is invalid', async () => {
  // Copenhagen is two hours ahead of UTC in June, which is month 5 here. So `day(10)` is 22:00 UTC
  // on 9 June, which is midnight on 10 June for the customer.
  const day = (day: number, hour = 0) => new Date(Date.UTC(2026, 5, day, hour - 2)); // in Copenhagen
  const { component, root, read, set } = await show(DateRangeSelectorComponent, {
    titleKey: 'title',
    minDate: { epochMilli: day(1).getTime() },
    maxDate: { epochMilli: day(30).getTime() },
  });
  const changes = vi.fn();
  component.selectedRangeChange.subscribe(changes);
  const { modals } = TestBed.inject(FakeOverlays);
  const choose = async (end: number, date?: Date) => {
    // Modals stay in the list after they are closed, so the count before the click is the index of
    // the modal that the click opens.
    const count = modals.length;
    root.querySelectorAll('button')[end].click();
    await vi.waitFor(() => expect(modals).toHaveLength(count + 1));
    await modals[count].ref.close(date);
    await set({});
  };

  const from = day(10, 14);
  await choose(0, from);
  expect(modals[0].config.componentProps).toMatchObject({
    titleKey: 'title',
    minDate: day(1),
    maxDate: day(30),
    disableWeekends: true,
    hintText: 'Du kan gå tilbage til 01.06.2026.',
    showYearNavigator: true,
  });
  expect(changes).not.toHaveBeenCalled();
  await choose(1, day(9, 8));
  expect(component.invalidRange()).toBe(true);
  expect(read()).toContain(texts['investment.date-range-selector.invalid']);
  // Closing the modal without a date keeps 9 June as the last day, and the same range is emitted a
  // second time.
  await choose(1);
  expect(changes.mock.calls).toEqual([[{ from: day(10), to: day(9) }], [{ from: day(10), to: day(9) }]]);
  // The emitted range starts at midnight, but the date object that was chosen at 14:00 must not be
  // changed.
  expect(from).toEqual(day(10, 14));

  // 20:00 on the first day counts as the same day, which is invalid until
  // `isSameDateRangePossible` is set.
  await choose(1, day(10, 20));
  expect(component.invalidRange()).toBe(true);
  await set({ isSameDateRangePossible: true });
  expect(component.invalidRange()).toBe(false);
});

test('market indices are loaded once, and those already in the comparison are marked', async () => {
  // The subject holds the answer back, so that the list can be checked before the indices arrive.
  const indices = new Subject<object[]>();
  getMarketIndices.mockReturnValue(indices);
  const { component, root, set, read } = await show(MarketIndicesListComponent, { selectedSecurities: ['b'] });
  expect(read()).not.toContain('Indeks');
  indices.next([
    { id: 'a', name: 'Nordic 25' },
    { id: 'b', name: 'Europa 50' },
  ]);
  await set({});
  const chosen = vi.fn();
  component.marketIndexSelected.subscribe(chosen);
  const rows = root.querySelectorAll<HTMLElement>('kit-item');
  expect(Array.from(rows, (row) => row.classList.contains('is-selected'))).toEqual([false, true]);
  rows[0].click();
  expect(chosen.mock.calls).toEqual([[{ id: 'a', name: 'Nordic 25' }]]);
});

test.each([
  ['failed', () => throwError(() => new Error('500')), 'investment.default-error-alert-title'],
  ['empty', () => of([]), 'Indeks'],
  ['on its way', () => NEVER, ''],
])('market indices: %s', async (_, answer, shown) => {
  // The reset removes the calls and the answer of earlier tests. Without it, the check for a
  // single call could count theirs.
  getMarketIndices.mockReset().mockImplementation(answer);
  const { read, root } = await show(MarketIndicesListComponent, {});
  expect(read()).toContain(shown);
  // Only the text of the failed case contains "error", so an empty list and a pending answer must
  // not show the empty state.
  expect(root.querySelector('kit-empty-state') !== null).toBe(shown.includes('error'));
  expect(getMarketIndices).toHaveBeenCalledOnce();
});

test('a section header shows the number of items, and opens an explanation', async () => {
  const { component, root, set, read } = await show(InvestmentSectionHeaderComponent, {
    title: 'Papirer',
    allItemsCount: 1,
    allItemsCountTranslateKey: 'investment.securities.table.count',
  });
  expect([read().trim(), root.querySelector('button')]).toEqual(['Papirer 1 værdipapir', null]);
  const asked = vi.fn();
  component.openInformationModal.subscribe(asked);
  // A count of 0 is still shown, and without a translation key it stands alone.
  await set({ allItemsCount: 0, allItemsCountTranslateKey: undefined, modal: 'TEXT' });
  expect(read().trim()).toBe('Papirer 0');
  root.querySelector('button')!.click();
  expect(asked).toHaveBeenCalledWith('TEXT');
});
