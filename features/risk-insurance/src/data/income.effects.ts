/*
 * Requests the tax income of both customers, writes the usable figures into the store and then
 * lets incomes typed on this device override them. The answer becomes up to two change actions
 * followed by `eIncomeResponse`, and that last action starts the override. The override also runs
 * after `riskInsuranceResponse`, because the customer ids it needs come from that answer.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { ApiAcquisitionService, APP_INFO_API } from '@tx-q7700/corvelle-sdk';
import { catchError, of, switchMap, tap } from 'rxjs';
import { type EIncomeResponse, IncomeActions, RiskInsuranceActions, selectRiskInsurances } from '../contract';
import { createIncomeFromEIncome } from './income';
import { LocalStorageService } from './local-storage.service';
import { RiskInsuranceDataChecks } from './risk-insurance-data-checks';
import { RiskInsuranceService } from './risk-insurance.service';

@Injectable()
export class IncomeEffects {
  private readonly actions$ = inject(Actions);
  private readonly gateway = inject(RiskInsuranceService);
  private readonly localStorageService = inject(LocalStorageService);
  private readonly apis = inject(ApiAcquisitionService);
  private readonly riskInsurances = inject(Store).selectSignal(selectRiskInsurances);

  /**
   * `catchError` sits on the inner stream, so a failed call ends only that call and later requests
   * are still handled.
   */
  readonly getEIncomeEffect$ = createEffect(() =>
    this.actions$.pipe(
      ofType(IncomeActions.eIncomeRequest),
      switchMap(({ incomeMustBeNewerThan }) =>
        this.gateway.getEIncomeResponse(incomeMustBeNewerThan).pipe(
          switchMap((eIncome) => takeOver(eIncome)),
          catchError(() => of(IncomeActions.eIncomeFailed())),
        ),
      ),
    ),
  );

  /** An income that the user typed replaces the one from the tax authority, whichever answer arrives last. */
  readonly keepTypedIncomes$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(IncomeActions.eIncomeResponse, RiskInsuranceActions.riskInsuranceResponse),
        tap(() => this.applyTypedIncomes()),
      ),
    { dispatch: false },
  );

  private applyTypedIncomes(): void {
    // Effects see an action after the reducers have run, so the signal already holds the new
    // answer. Before the insurances are loaded both ids are undefined and the loop does nothing;
    // the later `riskInsuranceResponse` makes up for it.
    const { primaryCustomer, secondaryCustomer } = this.riskInsurances() ?? {};
    for (const customerId of [primaryCustomer?.customerId, secondaryCustomer?.customerId]) {
      const typed = customerId && this.getTypedIncome(customerId);
      if (typed) this.localStorageService.dispatchNewIncomeToStore(typed, customerId);
    }
  }

  private getTypedIncome(customerId: string) {
    const isAdvisor = this.apis.getApiSync(APP_INFO_API).getRole() === 'advisor';
    if (isAdvisor) return this.localStorageService.getIncomeForCustomerInAdvisory(customerId);
    const own = this.localStorageService.getIncome();
    // `getIncome` only knows the primary customer's income, so for the partner's id this gives
    // undefined and the partner's tax income stays.
    return own?.customerId === customerId ? own : undefined;
  }
}

function takeOver(eIncome: EIncomeResponse) {
  const { primaryCustomer, secondaryCustomer } = eIncome;
  const { isValidEIncome } = RiskInsuranceDataChecks;
  // `eIncomeResponse` must stay last: it triggers the typed incomes, which the change actions
  // would otherwise overwrite. With a valid primary and an unusable secondary income, two actions
  // are sent and the secondary income in the store is left alone.
  return [
    ...(isValidEIncome(primaryCustomer)
      ? [IncomeActions.changePrimaryCustomerIncome({ income: createIncomeFromEIncome(primaryCustomer) })]
      : []),
    ...(isValidEIncome(secondaryCustomer)
      ? [IncomeActions.changeSecondaryCustomerIncome({ income: createIncomeFromEIncome(secondaryCustomer) })]
      : []),
    IncomeActions.eIncomeResponse({ eIncome }),
  ];
}
