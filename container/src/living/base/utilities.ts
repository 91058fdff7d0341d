import { formatDate } from '@angular/common';

export const LIVING_DATE_FORMAT = 'dd-MM-yyyy';

/** A day that came as midnight in UTC, as midnight of the same day here. */
export function toUtcLikeDate(value: string | number): Date {
  const date = new Date(value);
  return new Date(date.getTime() + date.getTimezoneOffset() * 60_000);
}

export const toIsoDay = (date: Date): string => formatDate(date, 'yyyy-MM-dd', 'en');

export const deepCopy = <T>(value: T): T => JSON.parse(JSON.stringify(value)) as T;
