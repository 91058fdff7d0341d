/**
 * Lists report periods as strings that toDropdownItems can turn into translation keys.
 */
export enum ReportPeriod {
  ThisYear = 'THIS_YEAR',
  LastYear = 'LAST_YEAR',
  Custom = 'CUSTOM',
}
