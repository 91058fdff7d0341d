import { provideEffects } from '@ngrx/effects';
import { provideState } from '@ngrx/store';
import type { Background } from '../core/contract';
import { loansSummaryKey } from './base/contract';
import { LoansKeyFiguresService } from './base/requests/clients';
import { LoansSummaryEffects, loansSummaryReducer } from './base/stores/loans-summary';

/** Registered at the start of the app, because the start page shows the summary of the loans. */
export const living: Background = {
  providers: [
    LoansKeyFiguresService,
    provideState(loansSummaryKey, loansSummaryReducer),
    provideEffects(LoansSummaryEffects),
  ],
};
