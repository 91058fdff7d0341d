import { inject, Injectable } from '@angular/core';
import { amount, list, maybe, ParameterizedBffClient, record, text, understand } from '@tx-q7700/corvelle-sdk';
import { lastValueFrom, type Observable } from 'rxjs';
import type {
  AccountResponse,
  Advisor,
  CustomerDebt,
  DebtItem,
  DebtResponse,
  EIncomeResponse,
  Feedback,
  Insurance,
  InsuranceDetails,
  RiskInsuranceCustomer,
  RiskInsuranceResponse,
} from '../contract';

const headers = { Accept: 'application/json' };

const insurances = list(
  record<Insurance>({
    amount: maybe(amount),
    lumpAmount: maybe(amount),
    details: maybe(record<InsuranceDetails>({ id: text })),
  }),
);
const customer = record<RiskInsuranceCustomer>({
  failedProviders: list<unknown>((provider) => provider),
  lossOfWageEarningCapacityCoverage: record<RiskInsuranceCustomer['lossOfWageEarningCapacityCoverage']>({
    continualInsurances: insurances,
    oneTimeInsurances: insurances,
  }),
  deathCoverage: record<RiskInsuranceCustomer['deathCoverage']>({
    summedAmount: amount,
    summedNetAmount: amount,
    oneTimeInsurances: insurances,
    continualInsurances: insurances,
    crossLifeInsurances: insurances,
  }),
  criticalIllnessCoverage: record<RiskInsuranceCustomer['criticalIllnessCoverage']>({ oneTimeInsurances: insurances }),
  healthInsurances: maybe(insurances),
});
const debtOf = maybe(
  record<{ debt?: CustomerDebt }>({
    debt: maybe(record<CustomerDebt>({ sum: amount, debts: maybe(list(record<DebtItem>({ amount: maybe(amount) }))) })),
  }),
);

/** What the gateway knows of a customer's insurances; each subscription is a request. */
@Injectable({ providedIn: 'root' })
export class RiskInsuranceService {
  private readonly gateway = inject(ParameterizedBffClient);
  private readonly riskInsuranceBffUrl = 'prg/risk-insurance/v1';

  readonly RaadgiverPortalHtmlForm$ = this.getRaadgiverPortalHtmlForm();

  getRiskInsuranceResponse(): Observable<RiskInsuranceResponse> {
    return this.gateway
      .get(`${this.riskInsuranceBffUrl}/risk-insurance`, { headers })
      .pipe(
        understand(record<RiskInsuranceResponse>({ primaryCustomer: customer, secondaryCustomer: maybe(customer) })),
      );
  }

  getDebtResponse(): Observable<DebtResponse> {
    return this.gateway
      .get(`${this.riskInsuranceBffUrl}/debt`, { headers })
      .pipe(understand(record<DebtResponse>({ primaryCustomer: debtOf, secondaryCustomer: debtOf })));
  }

  getEIncomeResponse(incomeMustBeNewerThan?: string): Observable<EIncomeResponse> {
    const params = incomeMustBeNewerThan ? { incomeMustBeNewerThan } : undefined;
    return this.gateway
      .get(`${this.riskInsuranceBffUrl}/income`, { headers, params })
      .pipe(understand(record<EIncomeResponse>({})));
  }

  /** Answers nothing for a customer who has no adviser. */
  getAdvisorResponse(): Observable<Advisor | undefined> {
    return this.gateway
      .get(`${this.riskInsuranceBffUrl}/advisor`, { headers })
      .pipe(understand(maybe(record<Advisor>({ name: text }))));
  }

  getAccountResponse(bban: string): Observable<AccountResponse> {
    return this.gateway.get(`${this.riskInsuranceBffUrl}/account/{bban}`, { headers, pathParams: { bban } });
  }

  async postFeedback(feedback: Feedback): Promise<void> {
    await lastValueFrom(
      this.gateway.post(`${this.riskInsuranceBffUrl}/feedback`, feedback, { headers, responseType: 'text' }),
    );
  }

  /**
   * The form that logs an adviser on to the pension partner's portal, as markup from outside: read its fields and its
   * target, never put it into a page.
   */
  getRaadgiverPortalHtmlForm(): Observable<string> {
    return this.gateway.get(`${this.riskInsuranceBffUrl}/quillmar-raadgiver-portal-login`, {
      headers,
      responseType: 'text',
    });
  }
}
