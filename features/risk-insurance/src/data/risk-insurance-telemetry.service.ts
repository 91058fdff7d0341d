import { inject, Injectable } from '@angular/core';
import { type MemoizedSelector, Store } from '@ngrx/store';
import { DateUtils, TelemetryService } from '@tx-q7700/corvelle-sdk';
import { filter, forkJoin, type Observable, take } from 'rxjs';
import {
  type CustomerDebt,
  type EIncome,
  type Income,
  type RiskInsuranceCustomer,
  type RiskInsuranceResponse,
  selectDebt,
  selectEIncome,
  selectIncome,
  selectPrimaryCustomer,
  selectRiskInsurances,
} from '../contract';
import { RiskInsuranceDataChecks } from './risk-insurance-data-checks';

/** Reported if a figure is unknown. */
const UNKNOWN = -1;

/** Adds the customer's age to each event. An event is sent only once the customer is loaded. */
@Injectable({ providedIn: 'root' })
export class RiskInsuranceTelemetryService {
  private readonly telemetry = inject(TelemetryService);
  private readonly store = inject(Store);

  trackUserAction(event: { type: string; [property: string]: unknown }): void {
    this.getPrimaryCustomer().subscribe(({ age }) =>
      this.telemetry.trackUserAction({ ...event, customerAge: age || 'UNKNOWN' }),
    );
  }

  trackMessage(message: string, properties?: object): void {
    this.getPrimaryCustomer().subscribe(({ age }) =>
      this.telemetry.trackMessage(message, { ...properties, customerAge: age || 'UNKNOWN' }),
    );
  }

  /** Reports how much of income and debt the insurances cover. Waits until all data is loaded. */
  trackUserLoadedPage(): void {
    forkJoin([this.getIncome(), this.getRiskInsurances(), this.getDebt(), this.getEIncome()]).subscribe(
      ([{ monthlyIncome }, answer, debt, eIncome]) => {
        const customer = answer.primaryCustomer;
        this.trackUserAction({
          type: 'prg_risk_insurance_user_loaded_page',
          lossOfWageEarningCapacityCoverage: this.getLossOfWageEarningCapacityCoverage(monthlyIncome, customer),
          yearlyIncomeCoverage: this.getYearlyIncomeCoverage(monthlyIncome, answer),
          debtCoverage: this.getDebtCoverage(customer, debt),
          hasPensionInfoReport: !!customer.pensionInfoLastUpdated,
          pensionsInfoReportAge: this.getPensionsInfoReportAge(customer),
          hasValidEIncome: RiskInsuranceDataChecks.isValidEIncome(eIncome),
        });
      },
    );
  }

  getIncome(): Observable<Income> {
    return this.firstPresent(selectIncome);
  }

  getEIncome(): Observable<EIncome> {
    return this.firstPresent(selectEIncome);
  }

  getRiskInsurances(): Observable<RiskInsuranceResponse> {
    return this.firstPresent(selectRiskInsurances);
  }

  getPrimaryCustomer(): Observable<RiskInsuranceCustomer> {
    return this.firstPresent(selectPrimaryCustomer);
  }

  getDebt(): Observable<CustomerDebt> {
    return this.firstPresent(selectDebt);
  }

  /** The payout while the customer can't work, as a share of his income. */
  getLossOfWageEarningCapacityCoverage(monthlyIncome: number, customer: RiskInsuranceCustomer): number {
    return ratio(customer.lossOfWageEarningCapacityCoverage.monthlyAmount?.amount || undefined, monthlyIncome);
  }

  /** The payout on death before tax, as a share of the recommended amount. */
  getYearlyIncomeCoverage(monthlyIncome: number, answer: RiskInsuranceResponse): number {
    const recommended = 12 * monthlyIncome * (answer.recommendedYearsOfIncomeInCaseOfDeath ?? 0);
    return ratio(answer.primaryCustomer.deathCoverage.summedAmount.amount, recommended);
  }

  /** The payout on death after tax, as a share of the debt. */
  getDebtCoverage(customer: RiskInsuranceCustomer, debt: CustomerDebt): number {
    return ratio(customer.deathCoverage.summedNetAmount.amount, Math.abs(debt.sum.amount));
  }

  /** In days. */
  getPensionsInfoReportAge({ pensionInfoLastUpdated }: RiskInsuranceCustomer): number {
    return pensionInfoLastUpdated ? DateUtils.dateDiffInDays(pensionInfoLastUpdated, new Date()) : UNKNOWN;
  }

  private firstPresent<T>(selector: MemoizedSelector<object, T | undefined>): Observable<T> {
    return this.store.select(selector).pipe(
      filter((value): value is T & {} => !!value),
      take(1),
    );
  }
}

/** Rounds to two decimals. */
function ratio(payout: number | undefined, measure: number): number {
  return payout !== undefined && measure > 0 ? Math.round((payout / measure) * 100) / 100 : UNKNOWN;
}
