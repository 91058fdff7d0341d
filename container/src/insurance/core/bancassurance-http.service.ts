/*
 * Asks the bank's gateway for the insurance partner's data and brings the answers into the shape
 * that the app's types promise. The constants at the top are readers, built up from small to
 * large, and the `get…` methods pipe their answers through them with `understand`. These methods
 * share `get`, which adds the version header, the parameters and the retry. Feature availability
 * and policy details also pass through `withCache`, which keeps one answer for each key. Sending a
 * lead uses neither helper.
 */
import { inject, Injectable } from '@angular/core';
import {
  amount,
  id,
  list,
  maybe,
  needed,
  orEmpty,
  type Read,
  record,
  text,
  understand,
  yesOrNo,
} from '@tx-q7700/corvelle-sdk';
import { type Observable, ReplaySubject, share } from 'rxjs';
import { GatewayClient, HttpHeaderService, scalingRetry } from '../../core/contract';
import type {
  BancassuranceCommand,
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
  InsurancePrice,
  InsuranceSubCoverage,
  InsuranceText,
  LabeledValue,
  LabelledDate,
  Lead,
  LeadStatus,
  Partnership,
  TextElement,
  TextGroup,
  TextGroupSection,
} from './contract';

type Query = Readonly<Record<string, string | number>>;

/** NaN if the price is missing, so that a total that includes it is NaN, too. */
const price: Read<number> = (value) => (typeof value === 'number' ? value : NaN);
const day = maybe(record<LabelledDate>({ date: text }));
/**
 * Names no fields of a row. The cast to `never` lets this one reader serve for the details of
 * policies, coverages and subcoverages, whose row types differ.
 */
const rows = list(record<object>({}) as Read<never>);
const knownDocuments = maybe(list(record<InsuranceDocument>({ link: text })));
/** Leaves out documents without a link, because they can't be opened. */
const documents: Read<InsuranceDocument[]> = (value, place) => knownDocuments(value, place) ?? [];
const policy = record<InsurancePolicy>({ id: maybe(id), start: day, end: day });
const policies = record<InsurancePolicyPage>({
  data: record<InsurancePolicyPage['data']>({
    totalYearlyPagePrice: price,
    insurances: needed(list(policy)),
  }),
});
const details = record<InsuranceDetails>({
  start: day,
  end: day,
  price: maybe(record<InsurancePrice>({ amount })),
  reportClaimUrl: maybe(text),
  details: rows,
  coverages: list(
    record<InsuranceCoverage>({
      details: rows,
      subCoverages: maybe(list(record<InsuranceSubCoverage>({ details: rows }))),
    }),
  ),
  documents,
});

const commands = list(
  record<BancassuranceCommand>({
    payload: orEmpty(record<BancassuranceCommand['payload']>({ phoneNumber: maybe(id), url: maybe(text) })),
  }),
);
/**
 * The partner uses different names for the field with the content: "value", "text", "numberValue". Copies the content
 * to `name`. Leaves out rows that have neither content nor a description.
 */
const rowsWith =
  <T extends object>(name: keyof T): Read<T[]> =>
  (value, place) =>
    list(record<T>({}))(value, place).flatMap((row) => {
      // Matches any part of the field name in any case, so "numberValue" counts as content. The
      // field `name` itself can be among the matches.
      const contents = Object.entries(row).filter(([key]) => /value|text|content/i.test(key));
      // The field `name` wins if it is filled; otherwise the first matching field that isn't null
      // is taken. For `value`, the row { label: 'Price', numberValue: 120 } gets `value: 120` and
      // keeps `numberValue`.
      const content = row[name] ?? contents.find(([, each]) => each !== null)?.[1] ?? '';
      // The strict comparison keeps a content of 0 or false. A row that has only a description
      // stays, with an empty string in `name`.
      return content === '' && !('description' in row && row.description) ? [] : [{ ...row, [name]: content }];
    });
const values = rowsWith<LabeledValue>('value');
/**
 * The FAQ, coverages and purchasables share this reader, so in each of them labeled values end up
 * in `value` and text elements in `text`.
 */
const section = maybe(
  record<TextGroupSection>({
    commands,
    textGroups: list(record<TextGroup>({ labeledValues: values, texts: rowsWith<TextElement>('text'), commands })),
  }),
);
const policyDetails = record<InsurancePolicyDetails>({
  commands,
  details: values,
  faq: section,
  coverages: section,
  purchasables: section,
  documents,
});

const partnership = record<Partnership>({ insuranceProvider: orEmpty(record({ name: maybe(text) })) });
const customer = record<BancassuranceCustomer>({ address: orEmpty(record({})), phoneNumber: maybe(id) });
/** A missing text is shown as empty. */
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

/** Requests to the insurance partner, which pass through the bank's gateway. */
@Injectable({ providedIn: 'root' })
export class BancassuranceHttpService {
  private readonly gateway = inject(GatewayClient);
  private readonly headers = inject(HttpHeaderService);
  private readonly base = 'ban/bancassurance';
  /**
   * Holds shared answers by key for as long as this root service lives. Entries aren't removed, so
   * the number of keys grows with the policies and features asked for.
   */
  private readonly answers = new Map<string, Observable<unknown>>();

  /**
   * Without a page or provider, the parameter is left out of the query instead of being sent
   * empty. A page of 0 is left out as well, so callers count pages from 1.
   */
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
    return this.get('texts/insurance', { version: '3' }).pipe(understand(record<InsuranceText>({})));
  }

  getCustomer(): Observable<BancassuranceCustomer> {
    return this.get('customer').pipe(understand(customer));
  }

  getLeadStatus(): Observable<LeadStatus> {
    return this.get('leads/is-blocked').pipe(understand(record<LeadStatus>({})));
  }

  /**
   * Has no retry here, unlike the reads, so this method doesn't post the same lead twice by
   * itself.
   */
  sendLead(lead: Lead): Observable<unknown> {
    return this.gateway.post(`${this.base}/leads`, lead, this.headers.getVersionHeaderAsObject('1'));
  }

  getFeatureAvailability(feature: string): Observable<FeatureAvailabilityAnswer> {
    return this.withCache(
      `features/${feature}`,
      this.get('features/{id}', { id: feature }).pipe(understand(record({ isAvailable: yesOrNo }))),
    );
  }

  /**
   * The provider is part of the key, because the same id may be asked for with and without one:
   * "insurance-policies/7?" is a different entry from one that ends in a provider. Without a
   * provider, `query` is undefined and `get` falls back to its empty default.
   */
  getInsurancePolicyDetails(id: string, provider?: BancassurancePartner): Observable<InsurancePolicyDetails> {
    return this.withCache(
      `insurance-policies/${id}?${provider ?? ''}`,
      this.get('insurance-policies/{id}', { id, query: provider && { provider } }).pipe(understand(policyDetails)),
    );
  }

  /**
   * `path` may contain the placeholder `{id}`, which needs `id` to be passed. The retry leaves out
   * failures of the 400 family. Callers apply `understand` after it, so an answer that can't be
   * read doesn't cause another request.
   */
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

  /**
   * For data that doesn't change while the app is open: one request for all callers. After a failure the next caller
   * sends a new one.
   */
  private withCache<T>(key: string, request: Observable<T>): Observable<T> {
    // The `request` passed in is dropped if an entry exists. It stays without effect because
    // nothing subscribes to it.
    const present = this.answers.get(key) as Observable<T> | undefined;
    if (present) return present;
    // The replay subject gives the answer to late subscribers, and `resetOnComplete: false` keeps
    // it after the request has completed. An error still resets the share, as does the departure
    // of the last subscriber before completion, so the stored observable can send the request
    // again.
    const answer = request.pipe(share({ connector: () => new ReplaySubject<T>(1), resetOnComplete: false }));
    this.answers.set(key, answer);
    return answer;
  }
}
