/** What stands in place of the history, or the history itself. */
export enum HistoricalDataViewState {
  /** The view has none yet. */
  EMPTY_STATE = 'EMPTY_STATE',
  /** An adviser's draft never has one. */
  DRAFT_MESSAGE = 'DRAFT_MESSAGE',
  /** The history could not be fetched. */
  ERROR = 'ERROR',
  CHART = 'CHART',
}
