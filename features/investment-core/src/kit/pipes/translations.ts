/*
 * Translates lists of values or records in one request per list and returns the result as an
 * observable, for use with the async pipe. The keys of a whole list are collected first, textsOf
 * fetches them together, and the texts are then put back by looking up each key. Lists without
 * keys are answered at once, without asking TranslateService.
 */
import { inject, Pipe, type PipeTransform } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { map, type Observable, of, take } from 'rxjs';

interface DropdownItem<T> {
  shortText: string;
  longText: string;
  value: T;
}

interface DropdownKeys {
  prefix: string;
  longPostfix?: string;
}

/**
 * The split between lower and upper case must come before lower-casing, which removes that border:
 * "oneMonth" becomes "one-Month" and then "one-month". "THIS_YEAR" has no such border and is split
 * at the underscore.
 */
const toKebabCase = (text: string) =>
  text
    .replace(/(\p{Ll})(\p{Lu})/gu, '$1-$2')
    .replace(/[\s_]+/g, '-')
    .toLowerCase();

/**
 * Adds a short and a long text to each value. For "THIS_YEAR", their keys are "PREFIX.this-year" and
 * "PREFIX.this-year-long".
 */
@Pipe({ name: 'toDropdownItems' })
export class ToDropdownItemsPipe implements PipeTransform {
  private readonly translate = inject(TranslateService);

  transform<T>(
    values: readonly T[] | null | undefined,
    { prefix, longPostfix = '-long' }: DropdownKeys,
  ): Observable<DropdownItem<T>[]> {
    if (!values?.length) return of([]);
    // The key is stored beside the value, so that the same string serves for the request and for
    // the lookup.
    const items = values.map((value) => ({ value, key: `${prefix}.${toKebabCase(String(value))}` }));
    return textsOf(
      this.translate,
      items.flatMap(({ key }) => [key, key + longPostfix]),
    ).pipe(
      map((texts) =>
        items.map(({ value, key }) => ({ shortText: texts[key]!, longText: texts[key + longPostfix]!, value })),
      ),
    );
  }
}

/** Copies the records, and translates the keys in the given fields. */
@Pipe({ name: 'translateObjectArray' })
export class TranslateObjectArrayPipe implements PipeTransform {
  private readonly translate = inject(TranslateService);

  transform<T extends object>(items: readonly T[] | null | undefined, names: keyof T | (keyof T)[]): Observable<T[]> {
    const fields = [names].flat() as (keyof T)[];
    const keys = (items ?? []).flatMap((item) => fields.map((field) => item[field] as string)).filter(Boolean);
    // Without any key to translate, the array is new but still holds the original records.
    if (!items || keys.length === 0) return of([...(items ?? [])]);
    // A field whose value has no text, such as an empty one, keeps its value.
    const translated = (item: T, texts: Readonly<Record<string, string>>) =>
      Object.fromEntries(fields.map((field) => [field, texts[item[field] as string] ?? item[field]]));
    return textsOf(this.translate, keys).pipe(
      map((texts) => items.map((item) => ({ ...item, ...translated(item, texts) }))),
    );
  }
}

@Pipe({ name: 'translateSegmentItems' })
export class TranslateSegmentItemsPipe implements PipeTransform {
  /**
   * This "new" works because Angular creates the outer pipe in an injection context, which the
   * inner inject call then shares.
   */
  private readonly records = new TranslateObjectArrayPipe();

  transform<T extends { text: string }>(items: readonly T[] | null | undefined): Observable<T[]> {
    return this.records.transform(items, 'text');
  }
}

/**
 * Completes after one result, so a later change of language does not reach a stream that was
 * already returned.
 */
const textsOf = (translate: TranslateService, keys: string[]): Observable<Readonly<Record<string, string>>> =>
  translate.get(keys).pipe(take(1));
