/*
 * Checks how transactions get their running balances, section keys and section headers, and how
 * long message lines are wrapped. The tests take the real services from `TestBed` and build their
 * input with `entry`, under a clock that is fixed before each test and released after it. Lists
 * run from the latest transaction to the earliest, as the services expect, so expected balances
 * read from right to left.
 */
import { kroner } from '@tx-q7700/corvelle-sdk/mock';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { type TransactionEntity, TransactionKind } from '../contract';
import { TransactionMessageService } from './transaction-details-enrichment.service';
import { TransactionEnrichmentService } from './transaction-enrichment.service';
import { TransactionSectionService } from './transaction-section.service';

/**
 * `own` is spread last, so a test can replace any default. The id comes from the amount, so
 * entries with equal amounts share an id unless the test sets one.
 */
const entry = (amount: number, own: Partial<TransactionEntity> = {}): TransactionEntity => ({
  id: `${amount}`,
  postingId: `${amount}`,
  text: '',
  date: { epoch: Date.UTC(2026, 4, 20, 12), utc: '' },
  amount: kroner(amount),
  convertedAmount: kroner(amount),
  ...own,
});

beforeEach(() => {
  // Only `Date` is faked, so timers keep running as usual. The clock stands at the default date of
  // `entry`.
  vi.useFakeTimers({ now: Date.UTC(2026, 4, 20, 12), toFake: ['Date'] });
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
});
afterEach(() => vi.useRealTimers());

describe('running balances', () => {
  const balances = (transactions: readonly TransactionEntity[]) => transactions.map(({ balance }) => balance?.amount);

  it('begin with the earliest reserved transaction', () => {
    // The sum starts at the end of the list: 10000 - 500 = 9500, then 9458, 6958 and last 6816,
    // which is also the balance of the summary.
    const reservedTransactions = [-142, -2500, -42, -500].map((amount) => entry(amount));
    const summary = TestBed.inject(TransactionEnrichmentService).enrichReservedTransactionSummary(
      { amount: kroner(-3184), reservedTransactions },
      kroner(10000),
    );
    expect(balances(summary.reservedTransactions)).toEqual([6816, 6958, 9458, 9500]);
    expect(summary).toMatchObject({ balance: kroner(6816), hasReserved: true });
  });

  it('go on from month to month without rounding errors', () => {
    // The converted -0.1 must count toward the balance, not the -0.01 in euro.
    const foreign = entry(-0.1, { amount: { amount: -0.01, currencyCode: 'EUR' } });
    const months = [{ upcomingTransactions: [foreign, entry(-0.2)] }, { upcomingTransactions: [entry(0.3)] }];
    const enriched = TestBed.inject(TransactionEnrichmentService).enrichUpcomingTransactionMonths(
      months,
      kroner(100.3),
      'DKK',
    );
    // The latest month comes back first. The earlier month goes from 100.3 to 100.1 and then 100;
    // the later one starts from that 100 and ends at 100.1 + 0.2 = 100.3.
    expect(enriched.map((month) => balances(month.upcomingTransactions))).toEqual([[100.3], [100, 100.1]]);
    expect(enriched[1].upcomingTransactions[0].hasDifferentCurrencyCode).toBe(true);
  });
});

const { awaiting, booked, reserved, search, upcoming } = TransactionKind;
// The reserved row is dated two months before the clock, yet expects the same digits as the booked
// row of the current month. A transaction without a kind still gets a key.
it.each([
  [booked, '2026-05-20', 'd_000007'],
  [search, '2025-05-20', 'd_001007'],
  [reserved, '2026-03-20', 'c_000007'],
  [awaiting, '2026-05-20', 'b_awaiting'],
  [upcoming, '2027-01-20', 'a_0-1011'],
  [undefined, '2026-05-20', 'unknown'],
])('puts a transaction that is %s on %s into the section %s', (type, day, section) => {
  const transaction = entry(1, { type, date: { epoch: Date.parse(`${day}T12:00Z`), utc: '' } });
  expect(TestBed.inject(TransactionSectionService).getSectionName(transaction)).toBe(section);
});

it("shows the bank's day of a transaction in every time zone", () => {
  TestBed.inject(TranslateService).use('en');
  const sections = TestBed.inject(TransactionSectionService);
  // At UTC+2, Danish summer time, these are 00:00, 02:00 and 23:59 on 1 May. The first is still 30
  // April in UTC, so a day taken from UTC would fail here.
  for (const time of ['2026-04-30T22:00Z', '2026-05-01T00:00Z', '2026-05-01T21:59Z']) {
    const transaction = entry(1, { id: time, type: booked, date: { epoch: Date.parse(time), utc: '' } });
    const key = sections.getSectionName(transaction);
    expect([key, sections.getCalculatedSectionHeader(key, [transaction])?.header]).toEqual([
      'd_000007',
      'Friday 01.05.2026',
    ]);
  }
});

it('gives each section a header, and marks where a month begins', () => {
  const on = (day: string, type: TransactionKind) =>
    entry(-1, { id: `${type} ${day}`, type, date: { epoch: Date.parse(`${day}T12:00Z`), utc: '' } });
  const listed = [
    on('2026-06-05', upcoming),
    on('2026-05-20', awaiting),
    on('2026-05-19', reserved),
    on('2026-05-18', booked),
    on('2026-05-02', booked),
    on('2026-04-30', booked),
  ];
  TestBed.inject(TranslateService).use('en');
  const sections = TestBed.inject(TransactionSectionService);
  const headersOf = (transactions: readonly TransactionEntity[]) => {
    // Both runs use the same service, and the reserved section expects a different `showmonth` in
    // each, so nothing may be left from the run before.
    sections.clearCache();
    const keys = new Set(transactions.map((each) => sections.getSectionName(each)));
    return [...keys].map((key) => sections.getSectionHeader(key, transactions));
  };
  // Six transactions give five headers, because the two booked ones in May share a section.
  expect(headersOf(listed)).toMatchObject([
    { header: 'Friday 05.06.2026', month: 'June', showmonth: true, actualbalance: false },
    { month: 'May', showmonth: false },
    { month: 'May', showmonth: false },
    { header: 'Monday 18.05.2026', month: 'May', showmonth: true, actualbalance: true },
    { month: 'April', showmonth: true, actualbalance: false },
  ]);
  // The reserved section is now the first one of May, so it shows the month.
  expect(headersOf(listed.slice(2)).map((header) => header?.showmonth)).toEqual([true, false, true]);
  expect(sections.getSectionHeader('d_009000', listed)).toBeUndefined();
});

it('breaks long lines of a message, and keeps its own line breaks', () => {
  // The 81 characters split into 80 and 1, the line of spaces becomes an empty line, and the space
  // after "short" goes.
  const text = `${'x'.repeat(81)}\n   \nshort `;
  const wrapped = TestBed.inject(TransactionMessageService).enrichStringLines(text, 80);
  expect(wrapped).toBe(`${'x'.repeat(80)}\nx\n\nshort`);
});
