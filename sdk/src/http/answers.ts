import { HttpErrorResponse } from '@angular/common/http';
import { map, type OperatorFunction, Subject } from 'rxjs';
import type { Amount } from '../formats/amount';

/** Gives a value of an answer as the app relies on it, or throws. `place` names it in reports: "answer.accounts[].name". */
export type Read<T> = (value: unknown, place: string) => T;

/** Tells what was not understood, by its place in the answer and never by its content. */
export const misunderstood$ = new Subject<string>();

/** Checks an answer where it comes in; one that the app can't do with fails as a request does. */
export function understand<T>(read: Read<T>): OperatorFunction<unknown, T> {
  return map((answer) => {
    try {
      return read(answer, 'answer');
    } catch (error) {
      misunderstood$.next((error as Error).message);
      // Fails as Angular's client does when an answer is no JSON.
      throw new HttpErrorResponse({ status: 200, error });
    }
  });
}

export const text = valueOf<string>('text', (value) => typeof value === 'string');
export const number = valueOf<number>('number', Number.isFinite);
export const yesOrNo = valueOf<boolean>('yes or no', (value) => typeof value === 'boolean');
/** A date with or without a time, left as the text that it is. */
export const date = valueOf<string>('date', (value) => typeof value === 'string' && !Number.isNaN(Date.parse(value)));

const knownAmount = maybe(record<Amount>({ amount: number }));
/** An amount that isn't known is `NaN`, and so is each sum of it; both are shown as "–". */
export const amount: Read<Amount> = (value, place) =>
  knownAmount(value, place) ?? { currencyCode: '', ...(value as object), amount: NaN };

/** Names only the fields that code relies on; all others pass as they came. */
export function record<T extends object>(fields: { readonly [Name in keyof T]?: Read<T[Name]> }): Read<T> {
  const readers = Object.entries(fields) as [string, Read<unknown>][];
  return (value, place) => {
    if (typeof value !== 'object' || value === null) throw new Error(`${place} is no record`);
    const known = { ...value } as Record<string, unknown>;
    for (const [name, read] of readers) known[name] = read(known[name], `${place}.${name}`);
    return known as T;
  };
}

/** Leaves out each row that isn't understood; a missing list is empty. */
export function list<T>(row: Read<T>): Read<T[]> {
  return (value, place) => {
    const rows = value ?? [];
    if (!Array.isArray(rows)) throw new Error(`${place} is no list`);
    return rows.map((each) => maybe(row)(each, `${place}[]`)).filter((each) => each !== undefined);
  };
}

/** For a list that is wrong without one of its rows: fails with each that isn't understood, and when the list is missing. */
export function whole<T>(row: Read<T>): Read<T[]> {
  return (value, place) => {
    if (!Array.isArray(value)) throw new Error(`${place} is no list`);
    return value.map((each) => row(each, `${place}[]`));
  };
}

/** Reads what the app can do without: `undefined` if it is missing, `null` or not understood. */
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

/** Reads a missing record as one that has none of its fields. */
export function orEmpty<T>(read: Read<T>): Read<T> {
  return (value, place) => read(value ?? {}, place);
}

/** One of the values that the app knows; any other becomes `other`. */
export function oneOf<const T, const Other>(known: readonly T[], other: Other): Read<T | Other> {
  const read = maybe(valueOf<T>('known value', (value) => known.includes(value as T)));
  return (value, place) => read(value, place) ?? other;
}

function valueOf<T>(kind: string, isRight: (value: unknown) => boolean): Read<T> {
  return (value, place) => {
    if (isRight(value)) return value as T;
    throw new Error(`${place} is no ${kind}`);
  };
}
