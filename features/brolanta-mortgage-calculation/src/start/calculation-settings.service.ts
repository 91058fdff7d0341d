/*
 * Fetches what the start modal needs to know about a property: its estimated value, the present
 * loans and the lowest proceeds. The answer is mapped to the modal's own model, where missing
 * amounts become 0, and failures go to the common error handler.
 */
import { inject, Injectable } from '@angular/core';
import type { Given } from '@tx-q7700/corvelle-sdk';
import { catchError, map, type Observable } from 'rxjs';
import { HttpErrorResponseHandlingService } from '../errors/http-error-response-handling.service';
import { CalculationSettingsApi } from '../gateway/apis';

/** A present loan that the customer can replace. */
export interface SelectableLoan {
  /**
   * Kept just as the gateway sent it, because it is sent back when a scenario is created.
   */
  readonly bqLoanId: Given;
  readonly loanProductDisplayName: string;
  /** In kroner. */
  readonly principalAmountOutstanding: number;
  /**
   * Not readonly, as SelectLoansComponent changes it when the customer ticks the loan.
   */
  selected: boolean;
}

interface CalculationSettings {
  readonly realPropertyInformation: {
    /** The partner's estimate of the property's value. */
    readonly bqRealPropertyValue: number;
    readonly effectiveLoans: readonly SelectableLoan[];
  };
  /** The lowest amount that the partner pays out. */
  readonly proceedsConstraint: { readonly minimum: number };
}

@Injectable({ providedIn: 'root' })
export class CalculationSettingsService {
  private readonly api = inject(CalculationSettingsApi);
  private readonly errors = inject(HttpErrorResponseHandlingService);

  getCalculationSettings(bqRealPropertyId: Given): Observable<CalculationSettings> {
    // A minimum of 0 means that there is no lower limit: the start modal then shows no message
    // about it and accepts any positive amount. The loans are new objects for each answer, and
    // start unticked.
    return this.api.getCalculationSettingsV0(bqRealPropertyId).pipe(
      map(({ realPropertyInformation: { realPropertyValue, effectiveLoans }, proceedsConstraint }) => ({
        realPropertyInformation: {
          bqRealPropertyValue: realPropertyValue ?? 0,
          effectiveLoans: effectiveLoans.map(({ id, loanProductDisplayName, principalAmountOutstanding }) => ({
            bqLoanId: id,
            loanProductDisplayName,
            principalAmountOutstanding,
            selected: false,
          })),
        },
        proceedsConstraint: { minimum: proceedsConstraint?.minimum ?? 0 },
      })),
      catchError((error: unknown) => this.errors.handleErrorResponse(error)),
    );
  }
}
