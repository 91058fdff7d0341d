import { toDate, toDay } from '@tx-q7700/kit';
import type { AnswersMap, SavedAnswer } from '../contract';

/** The gateway writes a day as a date, often with midnight in UTC. All other values are points in time. */
const DAY = /^(\d{4}-\d{2}-\d{2})(T00:00(:00(\.0+)?)?(Z|[+-]00:00)?)?$/;

/** Returns midnight of that day in local time, or null if there is no value. */
export function toLocalDate(value: unknown): Date | null {
  if (value === undefined || value === null || value === '') return null;
  if (value instanceof Date) return value;
  const day = DAY.exec(String(value))?.[1];
  return day ? toDate(day, 'local') : new Date(String(value));
}

/**
 * Converts the answers for the gateway. A date is sent as midnight in UTC, so that it is the same day in every time
 * zone.
 */
export const toSavedAnswers = (answers: AnswersMap): SavedAnswer[] =>
  Object.entries(answers).map(([controlName, { value }]) => ({
    controlName,
    value: value instanceof Date ? `${toDay(value, 'local')}T00:00:00Z` : value,
  }));
