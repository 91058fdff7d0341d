/*
 * Passes the chosen terms on to the API and routes failures through the shared error handling.
 */
import { inject, Injectable } from '@angular/core';
import { catchError, type Observable } from 'rxjs';
import { HttpErrorResponseHandlingService } from '../errors/http-error-response-handling.service';
import { UpdateSelfServiceCalculationScenarioApi } from '../gateway/apis';

@Injectable({ providedIn: 'root' })
export class CalculationScenarioUpdateService {
  private readonly api = inject(UpdateSelfServiceCalculationScenarioApi);
  private readonly errors = inject(HttpErrorResponseHandlingService);

  /** Sends the terms that the customer has chosen, so that the partner calculates the loan again. */
  updateSelfServiceLoanCalculationScenario(
    calculationScenarioId: string,
    selectedTenorPeriod: string,
    selectedInterestOnlyPeriod: string,
    selectedProceeds: number,
    selectedRealPropertyValue: number,
    selectedAdjustableInterestRatePeriod?: string,
  ): Observable<unknown> {
    // The arguments are positional, but the body goes by name. The first three are all strings, so
    // the compiler doesn't notice if a caller swaps two of them, and the same holds for the two
    // numbers. If the last argument is left out, its property is undefined.
    return this.api
      .updateSelfServiceLoanCalculationScenarioV3(calculationScenarioId, {
        selectedTenorPeriod,
        selectedInterestOnlyPeriod,
        selectedAdjustableInterestRatePeriod,
        selectedProceeds,
        selectedRealPropertyValue,
      })
      .pipe(catchError((error: unknown) => this.errors.handleErrorResponse(error)));
  }
}
