/*
 * Sends the requests for insurances, debt, income, adviser, account and feedback to paths under
 * one base URL. The constants above the class are readers, built from small ones up to whole
 * customers, and the JSON answers pass through them with understand before a subscriber gets them.
 * The portal form is passed on as raw text, and the reply to feedback is dropped. The service
 * keeps no answers, so callers have to hold on to what they load.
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
  orEmpty,
  ParameterizedBffClient,
  type Read,
  record,
  text,
  understand,
} from '@tx-q7700/corvelle-sdk';
import { lastValueFrom, type Observable } from 'rxjs';
import {
  type AccountResponse,
  type Advisor,
  ClassTypeEnum,
  type CustomerDebt,
  DebtCategory,
  type DebtItem,
  type DebtResponse,
  type EIncome,
  type EIncomeResponse,
  type Feedback,
  type Insurance,
  InsuranceCategory,
  type InsuranceDetails,
  type InsurancePremium,
  InsuranceType,
  PremiumClassType,
  ProductGroup,
  type RiskInsuranceCustomer,
  type RiskInsuranceResponse,
  TaxationRule,
} from '../contract';

const headers = { Accept: 'application/json' };

/**
 * Object.values takes the values of the enum, not its member names, so the values have to match
 * the strings that the gateway sends.
 */
const nameIn = <T extends string>(names: Readonly<Record<string, T>>) => oneOf(Object.values(names), undefined);

const insurances = list(
  record<Insurance>({
    insuranceType: nameIn(InsuranceType),
    classType: nameIn(ClassTypeEnum),
    insuranceCategory: nameIn(InsuranceCategory),
    taxationRule: nameIn(TaxationRule),
    provider: maybe(text),
    amount: maybe(amount),
    lumpAmount: maybe(amount),
    details: maybe(
      record<InsuranceDetails>({
        id,
        productGroup: nameIn(ProductGroup),
        premium: maybe(record<InsurancePremium>({ classType: nameIn(PremiumClassType) })),
      }),
    ),
  }),
);
type LostIncome = RiskInsuranceCustomer['lossOfWageEarningCapacityCoverage'];
/**
 * Only continual insurances count for the correction below; one-time insurances alone leave a
 * missing sum missing. An amount is an object, so a sum of 0 kroner is truthy and stays as it was
 * sent.
 */
const lostIncome: Read<LostIncome> = (value, place) => {
  const read = record<LostIncome>({
    monthlyAmount: maybe(amount),
    continualInsurances: insurances,
    oneTimeInsurances: insurances,
  })(value, place);
  // If there are insurances but no sum, the sum is unknown, not zero.
  return read.monthlyAmount || !read.continualInsurances.length
    ? read
    : { ...read, monthlyAmount: amount(undefined, place) };
};
/**
 * The lists of the three coverages are read without maybe, and the details page spreads them
 * without a check. Only healthInsurances may be missing, so code that uses it needs a fallback.
 * Entries of failedProviders pass through unread.
 */
const customer = record<RiskInsuranceCustomer>({
  customerId: maybe(id),
  pensionInfoLastUpdated: maybe(date),
  failedProviders: list<unknown>((provider) => provider),
  lossOfWageEarningCapacityCoverage: lostIncome,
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
const debt = record<DebtItem>({ category: nameIn(DebtCategory), title: maybe(text), amount: maybe(amount) });
/**
 * The one shape that both forms of the answer are brought to: { sum: s } is wrapped as { debt: {
 * sum: s } }, while { debt: { sum: s } } is read as it is.
 */
const debtOf = record<{ debt?: CustomerDebt }>({
  debt: maybe(record<CustomerDebt>({ sum: amount, debts: maybe(list(debt)) })),
});
/** The bank sends the debt either in a field `debt` or without it. */
const customersDebt = maybe<{ debt?: CustomerDebt }>((value, place) =>
  debtOf(typeof value === 'object' && 'sum' in value! ? { debt: value } : value, place),
);
/**
 * The incomes are plain numbers without a currency, unlike the amounts of insurances and debts.
 */
const eIncome = maybe(
  record<EIncome>({
    basisIncomeMonthlyAmount: maybe(number),
    basisIncomeYearlyAmount: maybe(number),
    createDate: maybe(date),
  }),
);

/** Loads insurances, debt and income from the gateway. Each subscription sends a request. */
@Injectable({ providedIn: 'root' })
export class RiskInsuranceService {
  private readonly gateway = inject(ParameterizedBffClient);
  private readonly riskInsuranceBffUrl = 'prg/risk-insurance/v1';

  /**
   * This initialiser calls a method that uses gateway and riskInsuranceBffUrl, so it has to stay
   * below both. Creating the service only builds the Observable.
   */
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
      .pipe(understand(record<DebtResponse>({ primaryCustomer: customersDebt, secondaryCustomer: customersDebt })));
  }

  /**
   * An empty string counts as no limit, and the parameter is then left out of the request.
   */
  getEIncomeResponse(incomeMustBeNewerThan?: string): Observable<EIncomeResponse> {
    const params = incomeMustBeNewerThan ? { incomeMustBeNewerThan } : undefined;
    return this.gateway
      .get(`${this.riskInsuranceBffUrl}/income`, { headers, params })
      .pipe(understand(record<EIncomeResponse>({ primaryCustomer: eIncome, secondaryCustomer: eIncome })));
  }

  /** Emits undefined if the customer has no adviser. */
  getAdvisorResponse(): Observable<Advisor | undefined> {
    return this.gateway
      .get(`${this.riskInsuranceBffUrl}/advisor`, { headers })
      .pipe(understand(maybe(record<Advisor>({ name: text }))));
  }

  /**
   * The number fills the {bban} placeholder: 12340001234567 asks for account/12340001234567.
   */
  getAccountResponse(bban: string): Observable<AccountResponse> {
    return this.gateway
      .get(`${this.riskInsuranceBffUrl}/account/{bban}`, { headers, pathParams: { bban } })
      .pipe(understand(orEmpty(record<AccountResponse>({}))));
  }

  /**
   * lastValueFrom subscribes, so calling the method is enough to send the feedback. The promise
   * rejects if the request fails.
   */
  async postFeedback(feedback: Feedback): Promise<void> {
    await lastValueFrom(this.gateway.post(`${this.riskInsuranceBffUrl}/feedback`, feedback, { headers }));
  }

  /**
   * Loads the form that logs an adviser in to the pension partner's portal. It is foreign HTML: read its fields and its
   * address, but never put it into a page.
   */
  getRaadgiverPortalHtmlForm(): Observable<string> {
    // With responseType 'text' the body is not parsed as JSON, which would fail on HTML.
    return this.gateway.get(`${this.riskInsuranceBffUrl}/quillmar-raadgiver-portal-login`, {
      headers,
      responseType: 'text',
    });
  }
}
