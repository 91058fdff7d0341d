const DAY = 86_400_000;

/** How old data are, in whole days of the device's calendar: the clock's change to summer time doesn't count. */
export class DateUtils {
  /** How far the days lie apart, whichever comes first. */
  static dateDiffInDays(first: Date | string, second: Date | string): number {
    return Math.floor(Math.abs(midnight(toDate(first)) - midnight(toDate(second))) / DAY);
  }

  /** Whether a day is more than 90 days away, be it in the past or to come. */
  static isMoreThan90DaysAgo(date: Date | string): boolean {
    return DateUtils.dateDiffInDays(date, new Date()) > 90;
  }

  /** Today, one second past midnight. */
  static getStartOfToday(): Date {
    const date = new Date();
    date.setHours(0, 0, 1, 0);
    return date;
  }

  static isMoreThanOneYearAgo(date: Date | string): boolean {
    const yearAgo = new Date();
    yearAgo.setFullYear(yearAgo.getFullYear() - 1);
    return toDate(date) < yearAgo;
  }

  /** The day so many days ago, at the present time of day. */
  static createDateInThePast(days: number): Date {
    const date = new Date();
    date.setDate(date.getDate() - days);
    return date;
  }
}

/** A text without a time is a day of the calendar here, not midnight in London. */
function toDate(date: Date | string): Date {
  return new Date(typeof date === 'string' && /^\d{4}-\d{2}-\d{2}$/.test(date) ? `${date}T00:00` : date);
}

function midnight(date: Date): number {
  return Date.UTC(date.getFullYear(), date.getMonth(), date.getDate());
}
