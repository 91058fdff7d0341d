/*
 * Turns the parts from parseDuration into translated words, and leaves out the parts that are
 * zero. "P1Y6M" gives the counts year 1 and month 6, so the text takes the singular word for the
 * year and the plural word for the months.
 */
import { inject, Pipe, type PipeTransform } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { map, type Observable, of } from 'rxjs';
import { parseDuration } from './iso8601-duration.pipe';

/**
 * ONE and MORE need the same units as keys, because the unit is looked up in whichever of them
 * fits the count.
 */
const ONE = {
  year: 'brolanta-mortgage-calculation.duration.year',
  month: 'brolanta-mortgage-calculation.duration.month',
  day: 'brolanta-mortgage-calculation.duration.day',
};
const MORE = {
  year: 'brolanta-mortgage-calculation.duration.years',
  month: 'brolanta-mortgage-calculation.duration.months',
  day: 'brolanta-mortgage-calculation.duration.days',
};

/** Returns a duration as text, such as "1 year 6 months". Null if it is empty or can't be parsed. */
@Pipe({ name: 'iso8601DurationTranslate' })
export class Iso8601DurationTranslatePipe implements PipeTransform {
  private readonly translate = inject(TranslateService);

  transform(period: string | null | undefined): Observable<string | null> {
    const duration = parseDuration(period);
    const counts = (['year', 'month', 'day'] as const)
      .map((unit) => ({ unit, count: duration?.[unit] ?? 0 }))
      .filter(({ count }) => count > 0);
    // Also reached for a duration of zero, such as "P0D".
    if (!counts.length) return of(null);
    return this.translate
      .get([...Object.values(ONE), ...Object.values(MORE)])
      .pipe(
        map((words: Record<string, string>) =>
          counts.map(({ unit, count }) => `${count} ${words[(count === 1 ? ONE : MORE)[unit]]}`).join(' '),
        ),
      );
  }
}
