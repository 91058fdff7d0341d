/*
 * Combines a stream of names with the translated word that goes before the last name, and emits a
 * new text when either of them changes, for instance after a change of language.
 */
import { inject, Pipe, type PipeTransform } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { combineLatest, map, type Observable } from 'rxjs';

/** Joins names to a text such as "A, B and C". */
@Pipe({ name: 'displayNamesConcatenator' })
export class DisplayNamesConcatenatorPipe implements PipeTransform {
  private readonly translate = inject(TranslateService);

  transform(names: Observable<readonly string[]>): Observable<string> {
    const separator = this.translate.stream(
      'brolanta-mortgage-calculation.display-names-concatenator.last-index-seperator',
    ) as Observable<string>;
    return combineLatest([names, separator]).pipe(
      map(([list, separator]) => {
        // For A, B and C, start is "A, B" and the last name follows the separator. For one name
        // start is empty, so the separator is left out; an empty list gives an empty text.
        const start = list.slice(0, -1).join(', ');
        return [...(start ? [start, separator] : []), ...list.slice(-1)].join(' ');
      }),
    );
  }
}
