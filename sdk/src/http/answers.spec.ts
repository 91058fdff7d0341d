/*
 * Checks how the readers from `answers` turn loosely typed JSON into typed values, and how much
 * bad data they tolerate. The cases vary one valid posting and send it through `read`, which pipes
 * it into `understand` and returns the result, or the error, together with the reports made
 * meanwhile. Damage is handled by level: a field may fall back to a substitute, a row may be
 * dropped, and an answer that can't be used fails like a failed request.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { firstValueFrom, of } from 'rxjs';
import { expect, test } from 'vitest';
import type { Amount } from '../formats/amount';
import {
  amount,
  date,
  given,
  id,
  instant,
  list,
  maybe,
  needed,
  misunderstood$,
  number,
  oneOf,
  type Read,
  record,
  text,
  understand,
  whole,
} from './answers';

interface Posting {
  id: string;
  stamp?: string | number;
  kind: 'BOOKED' | 'RESERVED' | 'unknown';
  amount: Amount;
  note?: string;
  day: string;
}

const posting = record<Posting>({
  id,
  stamp: maybe(given),
  kind: oneOf(['BOOKED', 'RESERVED'], 'unknown'),
  amount,
  day: date,
  note: maybe(text),
});
const answer = record<{ postings: Posting[]; total: number }>({ postings: list(posting), total: number });

const good = { id: '1', kind: 'BOOKED', amount: { amount: 12.5, currencyCode: 'DKK' }, day: '2026-03-01', note: 'Tak' };

/**
 * Errors become the result, so a test can check for a failure without a try block. The
 * subscription starts before the value is read, because the reports come during the reading.
 */
async function read<T>(schema: Read<T>, value: unknown) {
  const reports: string[] = [];
  const subscription = misunderstood$.subscribe((report) => reports.push(report));
  const result = await firstValueFrom(of(value).pipe(understand(schema))).catch((error: unknown) => error);
  subscription.unsubscribe();
  return { result, reports };
}

// `change` is laid over `good`, and `row` is the expected outcome. A missing kind or amount is
// replaced silently, but a wrong one is also reported. The report names the path and never the
// value, here 'SECRET'.
test.each<[string, object, object, string[]]>([
  ['valid values', {}, good, []],
  ['ids that are numbers', { id: 17, stamp: 18 }, { ...good, id: '17', stamp: 18 }, []],
  ['a kind in other letters', { kind: 'Booked' }, good, []],
  ['an unknown kind', { kind: 'SECRET' }, { ...good, kind: 'unknown' }, ['answer[].kind is no known value']],
  ['no kind', { kind: null }, { ...good, kind: 'unknown' }, []],
  ['no amount', { amount: null }, { ...good, amount: { amount: NaN, currencyCode: '' } }, []],
  [
    'half an amount',
    { amount: { currencyCode: 'SEK' } },
    { ...good, amount: { amount: NaN, currencyCode: 'SEK' } },
    ['answer[].amount.amount is no number'],
  ],
])('keeps a row with %s', async (_name, change, row, reports) => {
  expect(await read(list(posting), [{ ...good, ...change }])).toEqual({ result: [row], reports });
});

// The row stands between two good ones, so id '3' shows that reading goes on after it. A null row
// is dropped without a report.
test.each<[unknown, string[]]>([
  [{ ...good, id: undefined }, ['answer.postings[].id is no id']],
  [{ ...good, day: 'SECRET' }, ['answer.postings[].day is no date']],
  ['SECRET', ['answer.postings[] is no record']],
  [null, []],
])('leaves out only the unreadable row %j', async (row, reports) => {
  const { result, reports: told } = await read(answer, { postings: [good, row, { ...good, id: '3' }], total: 2 });
  expect(result).toMatchObject({ postings: [{ id: '1' }, { id: '3' }], total: 2 });
  expect(told).toEqual(reports);
});

test('fails if no row can be read; a missing list is empty', async () => {
  expect((await read(list(posting), [null, { ...good, id: {} }])).result).toBeInstanceOf(HttpErrorResponse);
  expect((await read(answer, { postings: null, total: 0 })).result).toEqual({ postings: [], total: 0 });
  expect((await read(needed(list(posting)), null)).result).toBeInstanceOf(HttpErrorResponse);
  expect((await read(needed(list(posting)), [])).result).toEqual([]);
});

// `list` would drop the bad row and keep the good one. Null also keeps Vitest from spreading the
// second case: if all cases were arrays, `rows` would be only its first posting.
test.each([null, [good, { ...good, id: null }]])('a list that has to be whole fails as %j', async (rows) => {
  expect((await read(whole(posting), [good])).result).toEqual([good]);
  expect((await read(whole(posting), rows)).result).toBeInstanceOf(HttpErrorResponse);
});

test.each([null, '<html>', { postings: {}, total: 1 }, { postings: [] }])(
  'the answer %j fails as a request does',
  async (value) => {
    const { result, reports } = await read(answer, value);
    expect(result).toBeInstanceOf(HttpErrorResponse);
    expect(reports).toHaveLength(1);
  },
);

// A small `epoch` counts as seconds and is multiplied by 1000, while `epochMilli` stays as it is,
// even for 86,400,000. Times without a zone follow summer time: 00:30 on 1 August is 22:30 UTC the
// day before, but 23:30 on 25 October is 22:30 UTC.
test.each<[string, unknown, number | undefined]>([
  ['milliseconds', { epochMilli: 1_790_000_000_000, utc: 'x' }, 1_790_000_000_000],
  ['seconds', { epoch: 1_790_000_000, utc: 'x' }, 1_790_000_000_000],
  ['a posting', { epoch: 1_790_000_000_000 }, 1_790_000_000_000],
  ['a birthday', { epochMilli: 86_400_000 }, 86_400_000],
  ['text in a record', { epoch: null, utc: '1971-01-02T00:00:00Z' }, 31_622_400_000],
  ['text', '2026-08-01', Date.UTC(2026, 7, 1)],
  ['a time without a zone', '2026-08-01T00:30:00', Date.UTC(2026, 6, 31, 22, 30)],
  ['the morning after it has ended', '2026-03-29T03:30:00.5', Date.UTC(2026, 2, 29, 1, 30, 0, 500)],
  ['the evening after summer time', '2026-10-25T23:30', Date.UTC(2026, 9, 25, 22, 30)],
  ['a time that is none', '2026-08-01T99:30:00', undefined],
  ['a number', 1_790_000_000, 1_790_000_000_000],
  ['month and year of a card', '03/29', undefined],
  ['nothing', null, undefined],
  ['a record without a date', { epoch: null }, undefined],
])('reads a point in time from %s', (_, value, expected) => {
  expect(maybe(instant)(value, 'date')).toBe(expected);
});

test("doesn't add missing fields, which would overwrite known ones with undefined", () => {
  // The spread is needed, because `toEqual` ignores properties that are undefined. A `note:
  // undefined` from the reader would replace 'Tak' here and fail the test.
  expect({ note: 'Tak', ...record<{ note?: string }>({ note: maybe(text) })({}, 'posting') }).toEqual({ note: 'Tak' });
});
