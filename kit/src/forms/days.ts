/** A calendar day as "yyyy-MM-dd", without a time zone. */
export type Day = string;
/** The time zone in which a day begins: the device's, UTC (used for payment dates), or the bank's. */
export type DayZone = 'local' | 'utc' | 'copenhagen';

// Swedish dates are written "yyyy-MM-dd"
const copenhagen = new Intl.DateTimeFormat('sv', { timeZone: 'Europe/Copenhagen' });

/** The day of a moment in the time zone. */
export function toDay(date: Date, zone: DayZone): Day {
  if (zone === 'copenhagen') return copenhagen.format(date);
  const [year, month, day] =
    zone === 'utc'
      ? [date.getUTCFullYear(), date.getUTCMonth(), date.getUTCDate()]
      : [date.getFullYear(), date.getMonth(), date.getDate()];
  return [`${year}`.padStart(4, '0'), `${month + 1}`.padStart(2, '0'), `${day}`.padStart(2, '0')].join('-');
}

/** The start of the day in the time zone. */
export function toDate(day: Day, zone: DayZone): Date {
  if (zone === 'copenhagen') {
    const inSummer = new Date(`${day}T00:00:00+02:00`); // in winter this is 23:00 of the day before
    return toDay(inSummer, zone) === day ? inSummer : new Date(`${day}T00:00:00+01:00`);
  }
  return new Date(zone === 'utc' ? `${day}T00:00:00Z` : `${day}T00:00:00`);
}

export function today(): Day {
  return toDay(new Date(), 'local');
}

export function isWeekend(day: Day): boolean {
  return [0, 6].includes(toDate(day, 'utc').getUTCDay());
}

export function addDays(day: Day, count: number): Day {
  const date = toDate(day, 'utc');
  date.setUTCDate(date.getUTCDate() + count);
  return toDay(date, 'utc');
}

/** The same day in another month, or the last day of that month if it is shorter. */
export function addMonths(day: Day, count: number): Day {
  const date = toDate(`${day.slice(0, 8)}01`, 'utc');
  date.setUTCMonth(date.getUTCMonth() + count);
  const month = toDay(date, 'utc').slice(0, 8);
  return month + `${Math.min(Number(day.slice(8)), daysInMonth(date))}`.padStart(2, '0');
}

function daysInMonth(date: Date): number {
  return new Date(Date.UTC(date.getUTCFullYear(), date.getUTCMonth() + 1, 0)).getUTCDate();
}
