/** Patterns that mean the same to Angular and to date-fns. */
export const DateFormats = {
  SHORT_TIME_FORMAT: 'HH:mm',
  MEDIUM_TIME_FORMAT: 'HH:mm:ss',
  SHORT_DATE_FORMAT: 'dd.MM.yyyy',
  MEDIUM_DATE_FORMAT: 'd. MMMM yyyy',
  MEDIUM_LETTER_DATE_FORMAT: 'd. MMM yyyy',
};
