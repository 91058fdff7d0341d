import { inject, Injectable } from '@angular/core';
import { isRefused } from '@tx-q7700/corvelle-sdk';
import { catchError, type Observable } from 'rxjs';
import { ErrorType } from '../errors/display-error';
import { HttpErrorResponseHandlingService } from '../errors/http-error-response-handling.service';
import { ShareCalculationApi } from '../gateway/apis';

/** A loan calculation, and the mail that it goes with. */
export interface ShareCalculationInput {
  readonly loanCalculationScenarioId: string;
  readonly loanCalculationId: string;
  readonly subject: string;
  readonly content: string;
}

@Injectable({ providedIn: 'root' })
export class ShareCalculationService {
  private readonly api = inject(ShareCalculationApi);
  private readonly errors = inject(HttpErrorResponseHandlingService);

  /** Sends the calculation to the customer's adviser. */
  shareCalculation(input: ShareCalculationInput): Observable<unknown> {
    const { loanCalculationScenarioId, loanCalculationId, subject, content } = input;
    return this.api
      .postShareCalculationV1({
        selfServiceLoanCalculationScenarioId: loanCalculationScenarioId,
        selfServiceLoanCalculationId: loanCalculationId,
        mailInput: { subject, content },
      })
      .pipe(
        catchError((error: unknown) => {
          const isNotShared = isRefused(error);
          return this.errors.handleErrorResponse(
            error,
            isNotShared
              ? 'brolanta-mortgage-calculation.share-calculation.refused.title'
              : 'brolanta-mortgage-calculation.share-calculation.unknown.title',
            isNotShared
              ? 'brolanta-mortgage-calculation.share-calculation.refused.message'
              : 'brolanta-mortgage-calculation.share-calculation.unknown.message',
            ErrorType.WARNING,
            isNotShared,
          );
        }),
      );
  }
}
