import { inject, Injectable } from '@angular/core';
import { ParameterizedBffClient } from '@tx-q7700/corvelle-sdk';
import { lastValueFrom, type Observable } from 'rxjs';
import type {
  AccountResponse,
  Advisor,
  DebtResponse,
  EIncomeResponse,
  Feedback,
  RiskInsuranceResponse,
} from '../contract';

const headers = { Accept: 'application/json' };

/** What the gateway knows of a customer's insurances; each subscription is a request. */
@Injectable({ providedIn: 'root' })
export class RiskInsuranceService {
  private readonly gateway = inject(ParameterizedBffClient);
  private readonly riskInsuranceBffUrl = 'prg/risk-insurance/v1';

  readonly RaadgiverPortalHtmlForm$ = this.getRaadgiverPortalHtmlForm();

  getRiskInsuranceResponse(): Observable<RiskInsuranceResponse> {
    return this.gateway.get(`${this.riskInsuranceBffUrl}/risk-insurance`, { headers });
  }

  getDebtResponse(): Observable<DebtResponse> {
    return this.gateway.get(`${this.riskInsuranceBffUrl}/debt`, { headers });
  }

  getEIncomeResponse(incomeMustBeNewerThan?: string): Observable<EIncomeResponse> {
    const params = incomeMustBeNewerThan ? { incomeMustBeNewerThan } : undefined;
    return this.gateway.get(`${this.riskInsuranceBffUrl}/income`, { headers, params });
  }

  getAdvisorResponse(): Observable<Advisor> {
    return this.gateway.get(`${this.riskInsuranceBffUrl}/advisor`, { headers });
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
