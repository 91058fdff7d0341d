/*
 * Exports today's SDK, but with `MEDIUM_LETTER_DATE_FORMAT` undefined; the local `DateFormats`
 * wins over `export *`.
 */
import { DateFormats as today } from '../formats';

export * from '../index';

export const DateFormats = { ...today, MEDIUM_LETTER_DATE_FORMAT: undefined };
