/** The period of a performance report. */
export enum ReportPeriod {
  ThisYear = 'THIS_YEAR',
  LastYear = 'LAST_YEAR',
  Custom = 'CUSTOM',
}
