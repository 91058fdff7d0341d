const DAY = 86_400_000;

/** Compares dates by whole days of the device's calendar, so that summer time doesn't matter. */
export class DateUtils {
  /** Returns the number of days between two dates, in any order. */
  static dateDiffInDays(first: Date | string, second: Date | string): number {
    return Math.floor(Math.abs(midnight(toDate(first)) - midnight(toDate(second))) / DAY);
  }

  /** Whether a day is more than 90 days away, in the past or in the future. */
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

  /** Returns the day that many days ago, at the current time. */
  static createDateInThePast(days: number): Date {
    const date = new Date();
    date.setDate(date.getDate() - days);
    return date;
  }
}

/** A text without a time means a day in the device's time zone, not midnight UTC. */
function toDate(date: Date | string): Date {
  return new Date(typeof date === 'string' && /^\d{4}-\d{2}-\d{2}$/.test(date) ? `${date}T00:00` : date);
}

function midnight(date: Date): number {
  return Date.UTC(date.getFullYear(), date.getMonth(), date.getDate());
}
