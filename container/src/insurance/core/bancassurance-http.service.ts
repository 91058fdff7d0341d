import { inject, Injectable } from '@angular/core';
import { list, maybe, orEmpty, type Read, record, text, understand } from '@tx-q7700/corvelle-sdk';
import { type Observable, ReplaySubject, share } from 'rxjs';
import { GatewayClient, HttpHeaderService, scalingRetry } from '../../core/contract';
import type {
  BancassuranceCustomer,
  BancassurancePartner,
  BenefitsText,
  FeatureAvailabilityAnswer,
  InsuranceCoverage,
  InsuranceDetails,
  InsuranceDocument,
  InsurancePolicy,
  InsurancePolicyDetails,
  InsurancePolicyPage,
  InsuranceText,
  Lead,
  LeadStatus,
  Partnership,
  TextGroup,
  TextGroupSection,
} from './contract';

type Query = Readonly<Record<string, string | number>>;

/** Not a number where it is missing, so that a sum with it is unknown, too. */
const price: Read<number> = (value) => (typeof value === 'number' ? value : NaN);
const rows = list(record<object>({}) as Read<never>);
const documents = list(record<InsuranceDocument>({ link: text }));
const policies = record<InsurancePolicyPage>({
  data: record<InsurancePolicyPage['data']>({
    totalYearlyPagePrice: price,
    insurances: list(record<InsurancePolicy>({ productName: text })),
  }),
});
const details = record<InsuranceDetails>({
  details: rows,
  coverages: list(
    record<InsuranceCoverage>({
      details: rows,
      subCoverages: list(record<InsuranceCoverage['subCoverages'][number]>({ details: rows })),
    }),
  ),
  documents,
});
const section = record<TextGroupSection>({
  commands: rows,
  textGroups: list(record<TextGroup>({ labeledValues: rows, texts: rows, commands: rows })),
});
const policyDetails = record<InsurancePolicyDetails>({
  commands: rows,
  details: rows,
  faq: section,
  coverages: section,
  purchasables: section,
  documents,
});

const partnership = record<Partnership>({ insuranceProvider: orEmpty(record({ name: maybe(text) })) });
const customer = record<BancassuranceCustomer>({ address: orEmpty(record({})) });
/** A text that is missing leaves its place empty. */
const texts = orEmpty(record<object>({}) as Read<never>);
const benefitsText = record<BenefitsText>({
  benefits: orEmpty(
    record<BenefitsText['benefits']>({
      items: list(record<BenefitsText['benefits']['items'][number]>({ bullets: list(text) })),
    }),
  ),
  discount: texts,
  bankContact: texts,
  contact: texts,
  readMore: orEmpty(record<BenefitsText['readMore']>({ insuranceProvider: texts, partner: texts })),
});

/** The insurance partner's answers, which the bank's gateway passes on. */
@Injectable({ providedIn: 'root' })
export class BancassuranceHttpService {
  private readonly gateway = inject(GatewayClient);
  private readonly headers = inject(HttpHeaderService);
  private readonly base = 'ban/bancassurance';
  private readonly answers = new Map<string, Observable<unknown>>();

  getInsurancePolicies(page?: number, provider?: BancassurancePartner): Observable<InsurancePolicyPage> {
    return this.get('insurance-policies', { query: { ...(page && { page }), ...(provider && { provider }) } }).pipe(
      understand(policies),
    );
  }

  getInsuranceDetails(id: string): Observable<InsuranceDetails> {
    return this.get('insurances/{id}', { id }).pipe(understand(details));
  }

  getPartnership(): Observable<Partnership> {
    return this.get('partnership').pipe(understand(partnership));
  }

  getBenefitsText(): Observable<BenefitsText> {
    return this.get('texts/benefits', { version: '2' }).pipe(understand(benefitsText));
  }

  getInsuranceText(): Observable<InsuranceText> {
    return this.get('texts/insurance', { version: '3' });
  }

  getCustomer(): Observable<BancassuranceCustomer> {
    return this.get('customer').pipe(understand(customer));
  }

  getLeadStatus(): Observable<LeadStatus> {
    return this.get('leads/is-blocked');
  }

  sendLead(lead: Lead): Observable<unknown> {
    return this.gateway.post(`${this.base}/leads`, lead, this.headers.getVersionHeaderAsObject('1'));
  }

  getFeatureAvailability(feature: string): Observable<FeatureAvailabilityAnswer> {
    return this.withCache(`features/${feature}`, this.get('features/{id}', { id: feature }));
  }

  getInsurancePolicyDetails(id: string, provider?: BancassurancePartner): Observable<InsurancePolicyDetails> {
    return this.withCache(
      `insurance-policies/${id}?${provider ?? ''}`,
      this.get('insurance-policies/{id}', { id, query: provider && { provider } }).pipe(understand(policyDetails)),
    );
  }

  private get<T>(
    path: string,
    { version = '1', id, query = {} }: { version?: string; id?: string; query?: Query } = {},
  ): Observable<T> {
    return this.gateway
      .get<T>(`${this.base}/${path}`, {
        ...this.headers.getVersionHeaderAsObject(version),
        ...(id !== undefined && { pathParams: { id } }),
        params: query,
      })
      .pipe(scalingRetry({ excludedStatusCodeFamilies: [400] }));
  }

  /** For what doesn't change while the app is open: asks once for everybody. What failed is asked for again by the next one. */
  private withCache<T>(key: string, request: Observable<T>): Observable<T> {
    const present = this.answers.get(key) as Observable<T> | undefined;
    if (present) return present;
    const answer = request.pipe(share({ connector: () => new ReplaySubject<T>(1), resetOnComplete: false }));
    this.answers.set(key, answer);
    return answer;
  }
}
