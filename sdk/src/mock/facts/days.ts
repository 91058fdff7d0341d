const DAY = 86_400_000;

/** The bank's days begin at midnight in Denmark. The Swedish format is "yyyy-MM-dd". */
const copenhagen = new Intl.DateTimeFormat('sv', { timeZone: 'Europe/Copenhagen' });

/** Returns the bank's day that many days from today, at noon UTC, when it is the same day in Denmark. */
export const dayFromToday = (days: number): Date =>
  new Date(Date.parse(`${copenhagen.format(new Date())}T12:00Z`) + days * DAY);

/** The first day of a quarter. 0 is the current quarter. */
export function startOfQuarter(offset: number): Date {
  const today = dayFromToday(0);
  return new Date(Date.UTC(today.getUTCFullYear(), (Math.floor(today.getUTCMonth() / 3) + offset) * 3, 1, 12));
}
export const endOfQuarter = (offset: number): Date => new Date(startOfQuarter(offset + 1).getTime() - DAY);

/** The bank's day at that time: "2026-12-31" */
export const toIsoDay = (date: Date): string => copenhagen.format(date);
/** "31.12.2026" */
export const toDanishDay = (date: Date): string => toIsoDay(date).split('-').reverse().join('.');

/** Easter Sunday, in UTC. */
function easterOf(year: number): number {
  const century = Math.floor(year / 100);
  const moon = (19 * (year % 19) + century - (century >> 2) - Math.floor((8 * century + 13) / 25) + 15) % 30;
  const fullMoon = moon - (moon > 28 || (moon === 28 && year % 19 > 10) ? 1 : 0);
  const weekday = (year + (year >> 2) + fullMoon + 2 - century + (century >> 2)) % 7;
  return Date.UTC(year, 2, 28 + fullMoon - weekday);
}
const FIXED_HOLIDAYS = ['01-01', '06-05', '12-24', '12-25', '12-26', '12-31'];
/** Holidays from Maundy Thursday to Whit Monday, in days after Easter. */
const MOVABLE_HOLIDAYS = [-3, -2, 1, 39, 40, 50];

/** Whether Danish banks are open on that day. */
export function isBankDay(date: Date): boolean {
  const day = toIsoDay(date);
  const afterEaster = (Date.parse(day) - easterOf(date.getUTCFullYear())) / DAY;
  return (
    date.getUTCDay() % 6 !== 0 && !FIXED_HOLIDAYS.includes(day.slice(5)) && !MOVABLE_HOLIDAYS.includes(afterEaster)
  );
}
