/*
 * Collects the keys from all records, requests their texts together and writes these back into the
 * same records, then emits the list it was given. Since the texts replace the keys, transforming
 * the same records again would look up the texts as keys.
 */
import { inject, Pipe, type PipeTransform } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { map, type Observable, of } from 'rxjs';

/** Replaces the translation keys in the named properties with texts. Changes the records themselves. */
@Pipe({ name: 'translateObjectArray' })
export class TranslateObjectArrayPipe implements PipeTransform {
  private readonly translate = inject(TranslateService);

  transform<T extends object>(
    items: readonly T[] | null | undefined,
    properties: keyof T | readonly (keyof T)[],
  ): Observable<readonly T[]> {
    // Makes a list of either form: "text" becomes ["text"], and a list stays as it is.
    const names = [properties].flat() as (keyof T)[];
    const places = (items ?? []).flatMap((item) =>
      names.filter((name) => item[name]).map((name) => ({ item, name, key: item[name] as string })),
    );
    // ngx-translate throws an error for an empty list of keys, so it isn't asked. A missing list
    // becomes an empty one.
    if (!places.length) return of(items ?? []);
    return this.translate.get(places.map(({ key }) => key)).pipe(
      map((texts: Record<string, T[keyof T]>) => {
        // Uses the remembered key, because after the first run the property holds the text.
        for (const { item, name, key } of places) item[name] = texts[key];
        return items ?? [];
      }),
    );
  }
}

/** Translates the texts of `kit-segments`. */
@Pipe({ name: 'translateSegmentItems' })
export class TranslateSegmentItemsPipe implements PipeTransform {
  /**
   * Can be created with `new` because field initialisers run in the injection context that
   * `inject` needs.
   */
  private readonly translateObjects = new TranslateObjectArrayPipe();

  transform<T extends { text: string }>(items: readonly T[] | null | undefined): Observable<readonly T[]> {
    return this.translateObjects.transform(items, 'text');
  }
}
