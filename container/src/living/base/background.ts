import { provideEffects } from '@ngrx/effects';
import { provideState } from '@ngrx/store';
import type { Background } from '../../core/contract';
import { loansSummaryKey } from './contract';
import { LoansKeyFiguresService } from './requests/clients';
import { LoansSummaryEffects, loansSummaryReducer } from './stores/loans-summary';

/** The start page shows the summary before any page of homes and loans opens. */
export const livingBase: Background = {
  providers: [
    LoansKeyFiguresService,
    provideState(loansSummaryKey, loansSummaryReducer),
    provideEffects(LoansSummaryEffects),
  ],
};
