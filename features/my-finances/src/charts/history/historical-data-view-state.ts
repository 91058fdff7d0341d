/** What to show: the history chart, or a message in its place. */
export enum HistoricalDataViewState {
  /** The view has no history yet. */
  EMPTY_STATE = 'EMPTY_STATE',
  /** The view is an adviser's draft, which never has a history. */
  DRAFT_MESSAGE = 'DRAFT_MESSAGE',
  /** The history could not be loaded. */
  ERROR = 'ERROR',
  CHART = 'CHART',
}
