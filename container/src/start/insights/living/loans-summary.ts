import { createAction, createFeatureSelector } from '@ngrx/store';

/** Loads the summary unless it is there. */
export const loadLoansSummary = createAction('[Living Tile - Loan loans summary - UI]');

export interface LoansSummary {
  /** Amounts come ready to be shown. */
  readonly repaidAmount?: string | null;
  readonly monthlyPaymentsBeforeTax?: string | null;
  /** In percent. */
  readonly repaidRatio?: number | null;
}

/** What this page reads of the state that home and loans keep. */
interface LoansSummaryState {
  readonly loansSummary?: { readonly total?: LoansSummary | null } | null;
  readonly behaviours?: { readonly loading?: boolean; readonly error?: unknown };
}
export const selectLoansSummaryState = createFeatureSelector<LoansSummaryState | undefined>('livingLoansSummary');
