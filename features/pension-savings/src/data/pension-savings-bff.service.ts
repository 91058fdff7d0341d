/*
 * Fetches pension data over HTTP and hands it on as typed Observables. The decoders at the top
 * describe the expected answers; the methods send a GET below one shared base path and pipe the
 * answer through `understand` with the matching decoder. The list and the single scheme share the
 * decoder `scheme`, so a change to it affects both requests. The service keeps no answers itself.
 */
import { inject, Injectable } from '@angular/core';
import {
  amount,
  date,
  id,
  list,
  maybe,
  number,
  oneOf,
  ParameterizedBffClient,
  record,
  text,
  understand,
} from '@tx-q7700/corvelle-sdk';
import type { Observable } from 'rxjs';
import {
  type AccountStatement,
  type Link,
  type Payment,
  type PaymentAgreement,
  PaymentFrequency,
  type PensionAdvisor,
  PensionProvider,
  type PensionSavingsCustomer,
  type PensionSavingsResponse,
  ProductGroup,
  type SavingsItem,
} from './records';

/**
 * Relative and without a slash at either end, because the methods append `/savings` and the like.
 * The mock handlers spell out the same path, so both have to change together.
 */
export const pensionSavingsBffUrl = 'prg/pension-savings/v1';
const headers = { Accept: 'application/json' };

const link = record<Link>({ url: text });
/**
 * Used for `payment.frequency` and for `paymentAgreement.paymentFrequency`. The accepted texts are
 * taken from the enum, so a new member is accepted in both places.
 */
const frequency = oneOf(Object.values(PaymentFrequency), undefined);
const scheme = record<SavingsItem>({
  id,
  savedAmount: maybe(amount),
  pensionCoverageTypes: maybe(list(text)),
  pensionSchemaType: oneOf(['EMPLOYER_PAID_PENSION', 'PRIVATE_PENSION', 'UNKNOWN'], undefined),
  productGroup: oneOf(Object.values(ProductGroup), undefined),
  pensionProvider: oneOf(Object.values(PensionProvider), undefined),
  payment: maybe(record<Payment>({ frequency, difference: maybe(amount) })),
  paymentAgreement: maybe(record<PaymentAgreement>({ paymentFrequency: frequency })),
  beneficiaries: maybe(list(record<{ name: string }>({ name: text }))),
  linkToBeneficiary: maybe(link),
});
const savings = record<PensionSavingsResponse>({
  savings: list(scheme),
  totalAmount: amount,
  reportDate: maybe(date),
  healthDeclarations: maybe(list(link)),
});

/** Loads the customer's pensions from the gateway. Each subscription sends a request. */
@Injectable({ providedIn: 'root' })
export class PensionSavingsBffService {
  private readonly gateway = inject(ParameterizedBffClient);

  getPensionSavingsResponse(): Observable<PensionSavingsResponse> {
    return this.gateway.get(`${pensionSavingsBffUrl}/savings`, { headers }).pipe(understand(savings));
  }

  getSavingsItemWithDetails(id: string): Observable<SavingsItem> {
    // `{id}` has no `$`, so the template literal leaves it in the path as a placeholder, and the
    // id travels separately in `pathParams`.
    return this.gateway
      .get(`${pensionSavingsBffUrl}/savings/{id}`, { headers, pathParams: { id } })
      .pipe(understand(scheme));
  }

  getCustomerResponse(): Observable<PensionSavingsCustomer> {
    return this.gateway
      .get(`${pensionSavingsBffUrl}/customer`, { headers })
      .pipe(understand(record<PensionSavingsCustomer>({ retirementAge: number })));
  }

  /** Loads a scheme's figures of this year. Emits undefined if the bank has none yet. */
  getAccountStatementResponse(id: string): Observable<AccountStatement | undefined> {
    // Here the id goes into `params`, as the path has no placeholder for it.
    return this.gateway
      .get(`${pensionSavingsBffUrl}/agreement/return-year-to-date`, { headers, params: { id } })
      .pipe(understand(maybe(record<AccountStatement>({}))));
  }

  /** Emits undefined if the customer has no adviser. */
  getAdvisorResponse(): Observable<PensionAdvisor | undefined> {
    return this.gateway
      .get(`${pensionSavingsBffUrl}/advisor`, { headers })
      .pipe(understand(maybe(record<PensionAdvisor>({ name: text }))));
  }
}
