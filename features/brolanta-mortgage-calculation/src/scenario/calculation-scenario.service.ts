/*
 * Creates and reads calculation scenarios at the gateway, and maps its records to the
 * application's own model. An input goes through toBody to the create call. The answers of both
 * calls go through toScenario, which maps the loans with toLoanCalculation. No state is kept
 * between calls. The mapping comes before catchError in both pipes, so an answer that can't be
 * used reaches the same error handler as a failed request.
 */
import { inject, Injectable } from '@angular/core';
import type { CreateCalculationScenarioInput } from '@tx-q7700/corvelle-sdk/host-apis';
import { catchError, map, type Observable } from 'rxjs';
import { HttpErrorResponseHandlingService } from '../errors/http-error-response-handling.service';
import { CreateSelfServiceCalculationScenarioApi, GetSelfServiceCalculationScenarioApi } from '../gateway/apis';
import type { CreateScenarioBody, LoanCalculation, ScenarioAnswer } from '../gateway/records';
import { type CalculationScenario, CalculationScenarioType } from './calculation-scenario';

@Injectable({ providedIn: 'root' })
export class CalculationScenarioService {
  private readonly createApi = inject(CreateSelfServiceCalculationScenarioApi);
  private readonly getApi = inject(GetSelfServiceCalculationScenarioApi);
  private readonly errors = inject(HttpErrorResponseHandlingService);

  createCalculationScenario(input: CreateCalculationScenarioInput): Observable<CalculationScenario> {
    // The id of a new scenario is known only from the answer. If it is missing there, toScenario
    // throws and catchError passes that on.
    return this.createApi.createSelfServiceLoanCalculationScenarioV3(toBody(input)).pipe(
      map((answer) => toScenario(answer, answer.selfServiceCalculationScenarioId)),
      catchError((error: unknown) => this.errors.handleErrorResponse(error)),
    );
  }

  getCalculationScenario(calculationScenarioId: string): Observable<CalculationScenario> {
    // The result carries the id that the caller asked for, not one from the answer.
    return this.getApi.getSelfServiceCalculationScenarioV3(calculationScenarioId).pipe(
      map((answer) => toScenario(answer, calculationScenarioId)),
      catchError((error: unknown) => this.errors.handleErrorResponse(error)),
    );
  }
}

function toBody(input: CreateCalculationScenarioInput): CreateScenarioBody {
  // Some names differ at the gateway: bqLoanIds goes out as bqEffectiveLoanIds, and
  // bqRealPropertyId as realPropertyId. A new input field must be added here too, or it isn't
  // sent.
  return {
    bqEffectiveLoanIds: input.bqLoanIds,
    refNumber: input.refNumber,
    scenarioType: input.calculationScenarioType,
    bqNewLoanProductId: input.bqLoanProductId,
    tenorPeriod: input.tenorPeriod,
    interestOnlyPeriod: input.interestOnlyPeriod,
    realPropertyId: input.bqRealPropertyId,
    proceeds: input.proceeds,
    realPropertyValue: input.realPropertyValue,
  };
}

function toScenario(answer: ScenarioAnswer, calculationScenarioId?: string): CalculationScenario {
  // An answer without loans counts as an error, so a scenario from here has a non-empty id and at
  // least one loan calculation.
  if (!calculationScenarioId || !answer.loanCalculations.length) throw new Error('There is no calculation');
  // A type other than 'LOAN_SURVEILLANCE', even an unknown one, becomes PRODUCT_LINES.
  return {
    scenarioDisplayName: answer.scenarioDisplayName,
    calculationScenarioId,
    scenarioType:
      answer.scenarioType === 'LOAN_SURVEILLANCE'
        ? CalculationScenarioType.LOAN_SURVEILLANCE
        : CalculationScenarioType.PRODUCT_LINES,
    loanCalculations: answer.loanCalculations.map(toLoanCalculation),
    effectiveLoanProductDisplayNames: answer.effectiveLoans.map(({ displayName }) => displayName),
    bqRealPropertyValue: answer.bqRealPropertyValue,
  };
}

/** Copies only the fields that the application uses; the gateway may send more. */
function toLoanCalculation(answer: LoanCalculation): LoanCalculation {
  return {
    loanCalculationId: answer.loanCalculationId,
    displayName: answer.displayName,
    allowedTenorPeriods: answer.allowedTenorPeriods,
    allowedInterestOnlyPeriods: answer.allowedInterestOnlyPeriods,
    allowedAdjustableInterestRatePeriods: answer.allowedAdjustableInterestRatePeriods,
    selectedTenorPeriod: answer.selectedTenorPeriod,
    selectedInterestOnlyPeriod: answer.selectedInterestOnlyPeriod,
    selectedAdjustableInterestRatePeriod: answer.selectedAdjustableInterestRatePeriod,
    selectedProceeds: answer.selectedProceeds,
    selectedRealPropertyValue: answer.selectedRealPropertyValue,
    allowedProceeds: answer.allowedProceeds,
  };
}
