import { inject, Pipe, type PipeTransform } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { map, type Observable, of } from 'rxjs';
import { parseDuration } from './iso8601-duration.pipe';

/** A duration in words, "1 year 6 months"; null for none. */
@Pipe({ name: 'iso8601DurationTranslate' })
export class Iso8601DurationTranslatePipe implements PipeTransform {
  private readonly translate = inject(TranslateService);

  transform(period: string | null | undefined): Observable<string | null> {
    const counts = Object.entries(parseDuration(period) ?? {}).filter(([, count]) => count > 0);
    if (!counts.length) return of(null);
    return this.translate
      .get('brolanta-mortgage-calculation.duration')
      .pipe(
        map((words: Record<string, string>) =>
          counts.map(([unit, count]) => `${count} ${words[count === 1 ? unit : `${unit}s`]}`).join(' '),
        ),
      );
  }
}
