import { formatDate } from '@angular/common';
import { toDate, toDay } from '@tx-q7700/kit';

export const LIVING_DATE_FORMAT = 'dd-MM-yyyy';

/** Converts a date that the bank sent as midnight UTC to midnight of the same day in local time. */
export const toUtcLikeDate = (value: string | number): Date => toDate(toDay(new Date(value), 'utc'), 'local');

export const toIsoDay = (date: Date): string => formatDate(date, 'yyyy-MM-dd', 'en');

export const deepCopy = <T>(value: T): T => JSON.parse(JSON.stringify(value)) as T;
