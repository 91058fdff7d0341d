const DAY = 86_400_000;

/** Whole days of the device's calendar; the time of day and the clock's change to summer time don't count. */
export class PensionDateUtils {
  /** A text without a time is a day of the calendar here, not midnight in London. */
  static parse(date: string): Date {
    return new Date(/^\d{4}-\d\d-\d\d$/.test(date) ? `${date}T00:00` : date);
  }

  /** How far the days lie apart, whichever comes first. */
  static dateDiffInDays(first: Date, second: Date): number {
    return Math.abs(midnight(first) - midnight(second)) / DAY;
  }

  /** Also true of a day so far ahead. */
  static isMoreThan90DaysAgo(date: Date): boolean {
    return PensionDateUtils.dateDiffInDays(date, new Date()) > 90;
  }

  static isMoreThanOneYearAgo(date: Date): boolean {
    const yearAgo = new Date();
    yearAgo.setFullYear(yearAgo.getFullYear() - 1);
    return yearAgo > date;
  }

  /** At this time of day. */
  static createDateInThePast(days: number): Date {
    const date = new Date();
    date.setDate(date.getDate() - days);
    return date;
  }
}

function midnight(date: Date): number {
  return Date.UTC(date.getFullYear(), date.getMonth(), date.getDate());
}
