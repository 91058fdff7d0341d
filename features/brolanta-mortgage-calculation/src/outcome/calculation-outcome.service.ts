/*
 * Requests outcomes in two steps: createCalculationOutcome starts a calculation and yields an id,
 * and getCalculationOutcome reads the outcome with that id. Both pass a failure to
 * handleErrorResponse, and what it returns takes the place of the failed stream.
 */
import { inject, Injectable } from '@angular/core';
import { catchError, map, type Observable } from 'rxjs';
import { HttpErrorResponseHandlingService } from '../errors/http-error-response-handling.service';
import { CalculationOutcomeApi } from '../gateway/apis';
import type { CalculationOutcome } from './calculation-outcome';

@Injectable({ providedIn: 'root' })
export class CalculationOutcomeService {
  private readonly api = inject(CalculationOutcomeApi);
  private readonly errors = inject(HttpErrorResponseHandlingService);

  /** Asks the partner to calculate a loan of the scenario. Emits the id of the outcome. */
  createCalculationOutcome(calculationScenarioId: string, loanCalculationId: string): Observable<string> {
    return this.api
      .postCalculationOutcomeV1({
        selfServiceLoanCalculationScenarioId: calculationScenarioId,
        selfServiceLoanCalculationId: loanCalculationId,
      })
      .pipe(
        map(({ bqCalculationId }) => bqCalculationId),
        catchError((error: unknown) => this.errors.handleErrorResponse(error)),
      );
  }

  /**
   * Takes the id that createCalculationOutcome emits, not the id of the loan. Nothing is cached
   * here, so a caller that needs the outcome again has to keep it.
   */
  getCalculationOutcome(bqCalculationId: string): Observable<CalculationOutcome> {
    return this.api
      .getCalculationOutcomeV1(bqCalculationId)
      .pipe(catchError((error: unknown) => this.errors.handleErrorResponse(error)));
  }
}
