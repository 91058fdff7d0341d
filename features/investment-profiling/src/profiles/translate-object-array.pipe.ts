/*
 * Collects the keys from the given fields, looks them up in one call and puts the texts back by
 * key.
 */
import { inject, Pipe, type PipeTransform } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { map, type Observable, of } from 'rxjs';

/** Returns copies of the records, with texts instead of translation keys in the given fields. */
@Pipe({ name: 'translateObjectArray' })
export class TranslateObjectArrayPipe implements PipeTransform {
  private readonly translate = inject(TranslateService);

  transform<T extends object>(
    records: readonly T[] | null | undefined,
    fields: (keyof T & string) | readonly (keyof T & string)[],
  ): Observable<T[]> {
    // Accepts one name or a list: 'title' and ['title'] both become ['title'].
    const names = [fields].flat() as (keyof T & string)[];
    const keys = (records ?? []).flatMap((record) => names.map((name) => record[name] as string)).filter(Boolean);
    // TranslateService.get throws on an empty list of keys, so this case has to return early.
    if (!records || keys.length === 0) return of([...(records ?? [])]);
    // A field for which no text comes back, such as null, keeps its value.
    return this.translate.get(keys).pipe(
      map((texts: Record<string, string>) =>
        records.map((record) => ({
          ...record,
          ...Object.fromEntries(names.map((name) => [name, texts[record[name] as string] ?? record[name]])),
        })),
      ),
    );
  }
}
