import { inject, Injectable } from '@angular/core';
import { catchError, type Observable } from 'rxjs';
import { HttpErrorResponseHandlingService } from '../errors/http-error-response-handling.service';
import { UpdateSelfServiceCalculationScenarioApi } from '../gateway/apis';

@Injectable({ providedIn: 'root' })
export class CalculationScenarioUpdateService {
  private readonly api = inject(UpdateSelfServiceCalculationScenarioApi);
  private readonly errors = inject(HttpErrorResponseHandlingService);

  /** Has the partner calculate again with what the customer has chosen. */
  updateSelfServiceLoanCalculationScenario(
    calculationScenarioId: string,
    selectedTenorPeriod: string,
    selectedInterestOnlyPeriod: string,
    selectedProceeds: number,
    selectedRealPropertyValue: number,
    selectedAdjustableInterestRatePeriod?: string,
  ): Observable<unknown> {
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
