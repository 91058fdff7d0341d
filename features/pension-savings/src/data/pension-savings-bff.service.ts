import { inject, Injectable } from '@angular/core';
import { amount, list, maybe, number, ParameterizedBffClient, record, text, understand } from '@tx-q7700/corvelle-sdk';
import type { Observable } from 'rxjs';
import type {
  AccountStatement,
  Link,
  PensionAdvisor,
  PensionSavingsCustomer,
  PensionSavingsResponse,
  SavingsItem,
} from './records';

export const pensionSavingsBffUrl = 'prg/pension-savings/v1';
const headers = { Accept: 'application/json' };

const link = record<Link>({ linkText: text });
const scheme = record<SavingsItem>({
  id: text,
  providerName: text,
  savedAmount: maybe(amount),
  pensionCoverageTypes: maybe(list(text)),
  beneficiaries: maybe(list(record<{ name: string }>({ name: text }))),
  linkToBeneficiary: maybe(link),
});
const savings = record<PensionSavingsResponse>({
  savings: list(scheme),
  totalAmount: amount,
  healthDeclarations: maybe(list(link)),
});

/** What the gateway knows of the customer's pensions; each subscription is a request. */
@Injectable({ providedIn: 'root' })
export class PensionSavingsBffService {
  private readonly gateway = inject(ParameterizedBffClient);

  getPensionSavingsResponse(): Observable<PensionSavingsResponse> {
    return this.gateway.get(`${pensionSavingsBffUrl}/savings`, { headers }).pipe(understand(savings));
  }

  getSavingsItemWithDetails(id: string): Observable<SavingsItem> {
    return this.gateway
      .get(`${pensionSavingsBffUrl}/savings/{id}`, { headers, pathParams: { id } })
      .pipe(understand(scheme));
  }

  getCustomerResponse(): Observable<PensionSavingsCustomer> {
    return this.gateway
      .get(`${pensionSavingsBffUrl}/customer`, { headers })
      .pipe(understand(record<PensionSavingsCustomer>({ retirementAge: number })));
  }

  /** A scheme's year so far. */
  getAccountStatementResponse(id: string): Observable<AccountStatement> {
    return this.gateway.get(`${pensionSavingsBffUrl}/agreement/return-year-to-date`, { headers, params: { id } });
  }

  /** Answers nothing for a customer who has no adviser. */
  getAdvisorResponse(): Observable<PensionAdvisor | undefined> {
    return this.gateway
      .get(`${pensionSavingsBffUrl}/advisor`, { headers })
      .pipe(understand(maybe(record<PensionAdvisor>({ name: text, phoneNumber: text }))));
  }
}
