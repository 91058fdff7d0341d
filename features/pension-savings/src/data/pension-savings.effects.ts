/*
 * Turns request actions into gateway calls and dispatches the outcome as a response or a failure
 * action. The effects share one pattern: `ofType` picks the request, `switchMap` starts the call,
 * `map` wraps the value, and `orElse` replaces an error. They hold no data; the reducers react to
 * the same actions and store the results.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import type { Action } from '@ngrx/store';
import { catchError, map, type Observable, of, switchMap } from 'rxjs';
import { PensionSavingsActions } from './actions';
import { PensionSavingsBffService } from './pension-savings-bff.service';

/** A new request cancels an older one of the same kind. */
@Injectable()
export class PensionSavingsEffects {
  private readonly actions$ = inject(Actions);
  private readonly gateway = inject(PensionSavingsBffService);

  readonly getPensionSavingsEffect$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PensionSavingsActions.pensionSavingsRequest),
      switchMap(() =>
        this.gateway.getPensionSavingsResponse().pipe(
          map((pensionSavings) => PensionSavingsActions.pensionSavingsResponse({ pensionSavings })),
          orElse(PensionSavingsActions.pensionSavingsFailed()),
        ),
      ),
    ),
  );

  /**
   * Requests for different schemes replace one another too: if `b` is requested while `a` is still
   * loading, only the answer for `b` is dispatched.
   */
  readonly getSavingsItemWithDetailsEffect$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PensionSavingsActions.savingsItemWithDetailsRequest),
      switchMap(({ id }) =>
        this.gateway.getSavingsItemWithDetails(id).pipe(
          map((savingsItem) => PensionSavingsActions.savingsItemWithDetailsResponse({ savingsItem })),
          orElse(PensionSavingsActions.savingsItemWithDetailsFailed()),
        ),
      ),
    ),
  );

  readonly getCustomerEffect$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PensionSavingsActions.customerRequest),
      switchMap(() =>
        this.gateway.getCustomerResponse().pipe(
          map((customer) => PensionSavingsActions.customerResponse({ customer })),
          orElse(PensionSavingsActions.customerFailed()),
        ),
      ),
    ),
  );

  /**
   * The response action carries no id. The reducer assigns the figures to the scheme requested
   * last, which is right only because `switchMap` drops the answer to an older request.
   */
  readonly getAccountStatementEffect$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PensionSavingsActions.accountStatementRequest),
      switchMap(({ id }) =>
        this.gateway.getAccountStatementResponse(id).pipe(
          map((accountStatement) => PensionSavingsActions.accountStatementResponse({ accountStatement })),
          orElse(PensionSavingsActions.accountStatementFailed()),
        ),
      ),
    ),
  );

  readonly getAdvisorEffect$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PensionSavingsActions.advisorRequest),
      switchMap(() =>
        this.gateway.getAdvisorResponse().pipe(
          map((advisor) => PensionSavingsActions.advisorResponse({ advisor })),
          orElse(PensionSavingsActions.advisorFailed()),
        ),
      ),
    ),
  );
}

/**
 * Belongs inside the inner pipe, after `map`. On the outer pipe, the first error would replace the
 * stream of actions by `failure` and complete it, so that later requests would go unheard. The
 * error itself is dropped; the store learns only that the request failed.
 */
function orElse<Response extends Action, Failure extends Action>(failure: Failure) {
  return (answers: Observable<Response>) => answers.pipe(catchError(() => of(failure)));
}
