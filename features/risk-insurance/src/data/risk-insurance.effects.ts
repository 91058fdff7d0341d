/*
 * Turns each request action into a gateway call and the result into a response or failure action,
 * which the reducers store. Every call catches its own error inside the inner stream, so one
 * failure doesn't stop the effect for later requests. Accounts are first grouped by `bban`, so
 * that a repeated request cancels just the call for that same account.
 */
import type { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { catchError, groupBy, map, mergeMap, of, switchMap } from 'rxjs';
import { HttpStatusCode, RiskInsuranceActions } from '../contract';
import { RiskInsuranceService } from './risk-insurance.service';

/** A new request cancels an older one for the same data. */
@Injectable()
export class RiskInsuranceEffects {
  private readonly actions$ = inject(Actions);
  private readonly gateway = inject(RiskInsuranceService);

  /**
   * The one effect here whose failure action carries a cause, so the state can tell a 401 from
   * other errors.
   */
  readonly getRiskInsurancesEffect$ = createEffect(() =>
    this.actions$.pipe(
      ofType(RiskInsuranceActions.riskInsuranceRequest),
      switchMap(() =>
        this.gateway.getRiskInsuranceResponse().pipe(
          map((riskInsurances) => RiskInsuranceActions.riskInsuranceResponse({ riskInsurances })),
          catchError((error: HttpErrorResponse) =>
            of(RiskInsuranceActions.riskInsuranceFailed({ error: toErrorStatus(error) })),
          ),
        ),
      ),
    ),
  );

  /**
   * The error is dropped, because the debt slice records only that loading failed.
   */
  readonly getDebtEffect$ = createEffect(() =>
    this.actions$.pipe(
      ofType(RiskInsuranceActions.debtRequest),
      switchMap(() =>
        this.gateway.getDebtResponse().pipe(
          map((debt) => RiskInsuranceActions.debtResponse({ debt })),
          catchError(() => of(RiskInsuranceActions.debtFailed())),
        ),
      ),
    ),
  );

  readonly getAdvisorEffect$ = createEffect(() =>
    this.actions$.pipe(
      ofType(RiskInsuranceActions.advisorRequest),
      switchMap(() =>
        this.gateway.getAdvisorResponse().pipe(
          map((advisor) => RiskInsuranceActions.advisorResponse({ advisor })),
          catchError(() => of(RiskInsuranceActions.advisorFailed())),
        ),
      ),
    ),
  );

  /** Requests for different accounts run at the same time. */
  readonly getAccountEffect$ = createEffect(() =>
    this.actions$.pipe(
      ofType(RiskInsuranceActions.accountRequest),
      groupBy(({ bban }) => bban),
      mergeMap((requests) =>
        requests.pipe(
          switchMap(({ bban }) =>
            this.gateway.getAccountResponse(bban).pipe(
              map((account) => RiskInsuranceActions.accountResponse({ bban, account })),
              catchError(() => of(RiskInsuranceActions.accountFailed())),
            ),
          ),
        ),
      ),
    ),
  );
}

/**
 * Everything but 401 becomes `UnknownError`, for example a 500, or an exception without a `status`
 * that was thrown while the answer was processed.
 */
function toErrorStatus({ status }: HttpErrorResponse): HttpStatusCode {
  return status === 401 ? HttpStatusCode.Unauthorized : HttpStatusCode.UnknownError;
}
