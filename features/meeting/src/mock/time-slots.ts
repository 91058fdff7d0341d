/*
 * Walks from the next half hour in steps of 30 minutes and collects the steps that are neither
 * skipped by chance nor too late in the day.
 */
import type { TimeSlot } from '../gateway/contract';

const MINUTES = 60_000;
const LAST_HOUR = 19;

/** Returns free half hours for the next days, with random gaps as in a real calendar. */
export function generateMockTimeSlots(
  skipProbability = 0.2,
  dayStep = 1,
  numberOfDays = 60,
  startTime = new Date(),
): TimeSlot[] {
  const start = new Date(startTime);
  // 10:10 becomes 10:30, and 10:40 becomes 11:00.
  if (start.getMinutes() > 30) start.setHours(start.getHours() + 1, 0, 0, 0);
  else start.setMinutes(30, 0, 0);
  const end = new Date(start);
  end.setDate(end.getDate() + numberOfDays);

  const slots: TimeSlot[] = [];
  let day = 0;
  for (let cursor = start; cursor <= end;) {
    const next = new Date(cursor.getTime() + 30 * MINUTES);
    if (Math.random() < skipProbability) {
      cursor = next;
    } else if (cursor.getHours() >= LAST_HOUR) {
      // A copy, because cursor can be the end of the slot pushed last, which setDate and setHours
      // would change.
      cursor = new Date(cursor);
      cursor.setDate(cursor.getDate() + 1);
      cursor.setHours(8, 0, 0, 0);
      day++;
    } else {
      if (day % dayStep === 0) slots.push({ start: cursor, end: next });
      cursor = next;
    }
  }
  return slots;
}
