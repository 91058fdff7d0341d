/**
 * Moves the clock to Monday if today is Saturday or Sunday, because banks transfer no money at weekends. Call it in the
 * test, and add it to each page as the first script.
 */
export function skipWeekend() {
  const weekday = new Date().toLocaleDateString('en', { weekday: 'short', timeZone: 'Europe/Copenhagen' });
  const days = { Sat: 2, Sun: 1 }[weekday];
  if (!days) return;
  const { now } = Date;
  const later = () => now() + days * 86_400_000;
  globalThis.Date = new Proxy(Date, {
    construct: (date, values, target) => Reflect.construct(date, values.length ? values : [later()], target),
    get: (date, name) => (name === 'now' ? later : date[name]),
  });
}
