import { inject, Injectable } from '@angular/core';
import { ParameterizedBffClient } from '@tx-q7700/corvelle-sdk';
import type { Observable } from 'rxjs';
import type {
  AccountStatement,
  PensionAdvisor,
  PensionSavingsCustomer,
  PensionSavingsResponse,
  SavingsItem,
} from './records';

export const pensionSavingsBffUrl = 'prg/pension-savings/v1';
const headers = { Accept: 'application/json' };

/** What the gateway knows of the customer's pensions; each subscription is a request. */
@Injectable({ providedIn: 'root' })
export class PensionSavingsBffService {
  private readonly gateway = inject(ParameterizedBffClient);

  getPensionSavingsResponse(): Observable<PensionSavingsResponse> {
    return this.gateway.get(`${pensionSavingsBffUrl}/savings`, { headers });
  }

  getSavingsItemWithDetails(id: string): Observable<SavingsItem> {
    return this.gateway.get(`${pensionSavingsBffUrl}/savings/{id}`, { headers, pathParams: { id } });
  }

  getCustomerResponse(): Observable<PensionSavingsCustomer> {
    return this.gateway.get(`${pensionSavingsBffUrl}/customer`, { headers });
  }

  /** A scheme's year so far. */
  getAccountStatementResponse(id: string): Observable<AccountStatement> {
    return this.gateway.get(`${pensionSavingsBffUrl}/agreement/return-year-to-date`, { headers, params: { id } });
  }

  getAdvisorResponse(): Observable<PensionAdvisor> {
    return this.gateway.get(`${pensionSavingsBffUrl}/advisor`, { headers });
  }
}
