import { HttpErrorResponse } from '@angular/common/http';
import { map, type OperatorFunction, Subject } from 'rxjs';
import type { Amount } from '../formats/amount';

// How to describe an answer, so that a page loses as little as possible if the bank leaves something out:
// - Require only the fields that the code can't do without. Read others by `maybe`, or don't name them at all.
// - Use `id` for ids that the app compares or puts into addresses, and `given` for those that it sends back in a body.
// - `list` leaves out rows that it can't read, and takes a missing list for an empty one. If the page is about this list,
//   write `needed(list(…))`: otherwise the page stays empty without an error.
// - Use `whole` instead of `list` if one missing row makes the result wrong: for sums and balances, to choose what is
//   replaced, and to check that something is gone.

/**
 * Returns a value of an answer in the type that the app needs, or throws. `place` names the value in reports:
 * "answer.accounts[].name".
 */
export type Read<T> = (value: unknown, place: string) => T;

/** Emits what could not be read. Names only the place in the answer, never its content. */
export const misunderstood$ = new Subject<string>();

/** Checks an answer when it arrives. If the app can't use it, it fails like a failed request. */
export function understand<T>(read: Read<T>): OperatorFunction<unknown, T> {
  return map((answer) => {
    try {
      return read(answer, 'answer');
    } catch (error) {
      misunderstood$.next((error as Error).message);
      // Angular's client fails in the same way if an answer is no JSON.
      throw new HttpErrorResponse({ status: 200, error });
    }
  });
}

export const text = valueOf<string>('text', (value) => typeof value === 'string');
export const number = valueOf<number>('number', Number.isFinite);
export const yesOrNo = valueOf<boolean>('yes or no', (value) => typeof value === 'boolean');
/** A date with or without a time. It stays a text. */
export const date = valueOf<string>('date', (value) => typeof value === 'string' && !Number.isNaN(Date.parse(value)));

/**
 * A point in time in milliseconds. The bank may send a text, a number, or a record with `epochMilli`, `epoch` (seconds
 * in some answers, milliseconds in others) or `utc`.
 */
export const instant: Read<number> = (value, place) => {
  const { epochMilli, epoch, utc } = Object(value) as { epochMilli?: unknown; epoch?: unknown; utc?: unknown };
  if (Number.isFinite(epochMilli)) return epochMilli as number;
  const written = epoch ?? utc ?? value;
  if (typeof written === 'string' && /^\d{4}-\d\d-\d\d/.test(written)) return number(parseTime(written), place);
  const count = number(written, place);
  return Math.abs(count) < 1e11 ? count * 1000 : count;
};
const clock = new Intl.DateTimeFormat('sv', { timeZone: 'Europe/Copenhagen', dateStyle: 'short', timeStyle: 'short' });
/** A time without a time zone is Danish time. */
function parseTime(text: string): number {
  if (!/T[\d:.]+$/.test(text)) return Date.parse(text);
  const inSummer = Date.parse(`${text}+02:00`);
  const isSummer = !inSummer || clock.format(inSummer) === text.slice(0, 16).replace('T', ' ');
  return isSummer ? inSummer : Date.parse(`${text}+01:00`);
}

const textOrNumber = valueOf<string | number>('id', (value) => typeof value === 'string' || Number.isFinite(value));
/** An id. It becomes a text, also if the bank sends a number. */
export const id: Read<string> = (value, place) => `${textOrNumber(value, place)}`;

/** A value that the bank wants back unchanged: a text, a number, or a code that only the bank can read. */
export type Given = string | number;
export const given = valueOf<Given>('value', (value) => value !== undefined && value !== null);

const knownAmount = maybe(record<Amount>({ amount: number }));
/** An unknown amount becomes `NaN`, and so do sums with it. Both are shown as "–". */
export const amount: Read<Amount> = (value, place) =>
  knownAmount(value, place) ?? { currencyCode: '', ...(value as object), amount: NaN };

/** Checks only the fields that the code needs. All others are passed on unchanged, and missing ones stay missing. */
export function record<T extends object>(fields: { readonly [Name in keyof T]?: Read<T[Name]> }): Read<T> {
  const readers = Object.entries(fields) as [string, Read<unknown>][];
  return (value, place) => {
    if (typeof value !== 'object' || value === null) throw new Error(`${place} is no record`);
    const known = { ...value } as Record<string, unknown>;
    for (const [name, read] of readers) {
      const field = read(known[name], `${place}.${name}`);
      if (field !== undefined || name in known) known[name] = field;
    }
    return known as T;
  };
}

/** Leaves out rows that can't be read, and throws if none is left. A missing list counts as empty. */
export function list<T>(row: Read<T>): Read<T[]> {
  const known = maybe(row);
  return (value, place) => {
    const rows = value ?? [];
    if (!Array.isArray(rows)) throw new Error(`${place} is no list`);
    const understood = rows.map((each) => known(each, `${place}[]`)).filter((each) => each !== undefined);
    if (rows.length && !understood.length) throw new Error(`${place} has no row that is understood`);
    return understood;
  };
}

/** Throws if the value is missing. Otherwise a missing list would look like an empty one: "You have no cards". */
export function needed<T>(read: Read<T>): Read<T> {
  return (value, place) => {
    if (value === undefined || value === null) throw new Error(`${place} is missing`);
    return read(value, place);
  };
}

/** For lists that are wrong if one row is missing. Throws if a row can't be read, or if the list is missing. */
export function whole<T>(row: Read<T>): Read<T[]> {
  return (value, place) => {
    if (!Array.isArray(value)) throw new Error(`${place} is no list`);
    return value.map((each) => row(each, `${place}[]`));
  };
}

/** Reads an optional value: returns `undefined` if it is missing, `null` or can't be read. */
export function maybe<T>(read: Read<T>): Read<T | undefined> {
  return (value, place) => {
    if (value === undefined || value === null) return undefined;
    try {
      return read(value, place);
    } catch (error) {
      misunderstood$.next((error as Error).message);
      return undefined;
    }
  };
}

/** Reads a missing record like one without any fields. */
export function orEmpty<T>(read: Read<T>): Read<T> {
  return (value, place) => read(value ?? {}, place);
}

/** Finds the value among those that the app knows, ignoring upper and lower case. Any other value becomes `other`. */
export function oneOf<const T, const Other>(known: readonly T[], other: Other): Read<T | Other> {
  const find = (value: unknown) => known.find((each) => inSmallLetters(each) === inSmallLetters(value));
  const read = maybe(valueOf('known value', (value) => find(value) !== undefined));
  return (value, place) => find(read(value, place)) ?? other;
}
const inSmallLetters = (value: unknown) => (typeof value === 'string' ? value.toLowerCase() : value);

function valueOf<T>(kind: string, isRight: (value: unknown) => boolean): Read<T> {
  return (value, place) => {
    if (isRight(value)) return value as T;
    throw new Error(`${place} is no ${kind}`);
  };
}
