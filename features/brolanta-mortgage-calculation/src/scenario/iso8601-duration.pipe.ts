import { Pipe, type PipeTransform } from '@angular/core';

interface DurationParts {
  readonly year: number;
  readonly month: number;
  readonly day: number;
}

/** Parses years, months and days of a duration such as "P1Y6M". Ignores weeks and times. */
export function parseDuration(period: string | null | undefined): DurationParts | null {
  const match = /P(?:(\d+)Y)?(?:(\d+)M)?(?:(\d+)D)?/.exec(period ?? '');
  if (!match) return null;
  const [year, month, day] = match.slice(1).map((digits) => Number(digits ?? 0));
  return { year, month, day };
}

@Pipe({ name: 'iso8601Duration' })
export class Iso8601DurationPipe implements PipeTransform {
  transform(period: string | null | undefined): DurationParts | null {
    return parseDuration(period);
  }
}
