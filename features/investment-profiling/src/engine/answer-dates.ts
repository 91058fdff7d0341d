import { toDate, toDay } from '@tx-q7700/kit';
import type { AnswersMap, SavedAnswer } from '../contract';

/** The gateway names a day by its midnight in UTC, and may also send the customer's own midnight. */
const DAY = /^(\d{4}-\d{2}-\d{2})(T00:00(:00(\.0+)?)?(Z|[+-]00:00)?)?$/;

/** A calendar day as the local midnight at which it begins; nothing without a value. */
export function toLocalDate(value: unknown): Date | null {
  if (value === undefined || value === null || value === '') return null;
  if (value instanceof Date) return value;
  const day = DAY.exec(String(value))?.[1];
  return day ? toDate(day, 'local') : new Date(String(value));
}

/** Writes answers as the gateway takes them: a date is a day there, whatever the time zone. */
export const toSavedAnswers = (answers: AnswersMap): SavedAnswer[] =>
  Object.entries(answers).map(([controlName, { value }]) => ({
    controlName,
    value: value instanceof Date ? `${toDay(value, 'local')}T00:00:00Z` : value,
  }));
