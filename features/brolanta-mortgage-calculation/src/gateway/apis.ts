/*
 * Sends the requests of the calculation to the gateway and reads the answers. The constants at the
 * top describe the expected shape of an answer, and `understand` applies them to what arrives, so
 * that the pages work with checked records. The classes share the address and client of
 * `PartnerApi` and keep no state between calls. A scenario is created first and then read or
 * updated by its id; an outcome is likewise requested with one call and fetched with another.
 */
import { Injectable } from '@angular/core';
import {
  amount,
  type Given,
  given,
  id,
  list,
  maybe,
  number,
  orEmpty,
  record,
  text,
  understand,
  whole,
} from '@tx-q7700/corvelle-sdk';
import { day, PartnerApi } from '@tx-q7700/mortgage';
import { defer, type Observable, throwError } from 'rxjs';
import type {
  CalculationCosts,
  CalculationOutcome,
  CalculationResultKeyFigures,
  CalculationResultLoanDetails,
  Fee,
  FeeSummary,
  KeyFigure,
  KeyFigures,
  LoanDetails,
} from '../outcome/calculation-outcome';
import type {
  CalculationSettingsAnswer,
  CreateOutcomeBody,
  CreateScenarioBody,
  GlossaryAnswer,
  InformationMessagesAnswer,
  LoanProductCharacteristicsAnswer,
  ScenarioAnswer,
  ShareCalculationBody,
  ShareTermsAnswer,
  UpdateScenarioBody,
} from './records';

/**
 * Values may be undefined: optional ids are passed on to `address` as they are.
 */
type Query = Readonly<Record<string, unknown>>;

const settings = record<CalculationSettingsAnswer>({
  realPropertyInformation: record<CalculationSettingsAnswer['realPropertyInformation']>({
    realPropertyValue: maybe(number),
    // Fails if one loan can't be read, because the customer chooses from this list which loans to replace.
    effectiveLoans: whole(
      record<CalculationSettingsAnswer['realPropertyInformation']['effectiveLoans'][number]>({ id: given }),
    ),
  }),
  proceedsConstraint: maybe(
    record<NonNullable<CalculationSettingsAnswer['proceedsConstraint']>>({ minimum: maybe(number) }),
  ),
});

/**
 * Describes the answer both to creating a scenario and to loading one, so a change here affects
 * both.
 */
const scenario = record<ScenarioAnswer>({
  selfServiceCalculationScenarioId: maybe(id),
  loanCalculations: list(
    record<ScenarioAnswer['loanCalculations'][number]>({
      loanCalculationId: id,
      // A reader is a function of the value and its place, so one can be written inline. A missing
      // name becomes an empty string, and users of `displayName` needn't check for null.
      displayName: (value, place) => maybe(text)(value, place) ?? '',
      allowedProceeds: orEmpty(record({})),
    }),
  ),
});
/**
 * The readers are constants that are used while the module loads, so a nested one has to stand
 * above the one that contains it. Moving `keyFigure` below `keyFigures` would throw a
 * `ReferenceError` on import.
 */
const keyFigure = record<KeyFigure>({ amount, difference: maybe(amount) });
const keyFigures = record<KeyFigures>({
  paymentAfterTax: orEmpty(keyFigure),
  repayment: orEmpty(keyFigure),
  outstandingDebt: maybe(keyFigure),
  proceeds: maybe(keyFigure),
});
const loanDetails = record<LoanDetails>({ nextInterestRateResetDate: maybe(day), nextRefinancingDate: maybe(day) });
const fees = record<FeeSummary>({ fees: maybe(list(record<Fee>({ amount }))), total: amount });
/**
 * The three parts are optional independently of each other, so there can be key figures without
 * costs. The new loan has one summary of fees, while the effective loans have a list of them.
 */
const outcome = record<CalculationOutcome>({
  calculationResultKeyFigures: maybe(
    record<CalculationResultKeyFigures>({
      newLoanKeyFigures: orEmpty(keyFigures),
      effectiveLoanKeyFigures: maybe(keyFigures),
    }),
  ),
  calculationResultLoanDetails: maybe(
    record<CalculationResultLoanDetails>({
      newLoanDetails: orEmpty(loanDetails),
      effectiveLoanDetails: maybe(loanDetails),
    }),
  ),
  costs: maybe(record<CalculationCosts>({ newLoan: orEmpty(fees), effectiveLoan: list(fees) })),
});

/** `defer`: each subscription sends its own request. */
abstract class CalculationApi extends PartnerApi {
  /**
   * The address is also built on subscription. `T` is only a statement to the compiler; an answer
   * is checked where a method adds `understand`.
   */
  protected get<T>(path: string, query?: Query): Observable<T> {
    return defer(() => this.client.get<T>(this.address(path, query)));
  }
}

@Injectable({ providedIn: 'root' })
export class CalculationGlossaryApi extends CalculationApi {
  getCalculationGlossary(): Observable<GlossaryAnswer> {
    return this.get('calculation-glossary');
  }
}

@Injectable({ providedIn: 'root' })
export class CalculationInformationMessagesApi extends CalculationApi {
  getBqCalculationInformationMessages(
    bqPortfolioCalculationId: string | null | undefined,
  ): Observable<InformationMessagesAnswer> {
    // Sends no request without an id. An empty string isn't caught here.
    if (bqPortfolioCalculationId === null || bqPortfolioCalculationId === undefined) {
      const message =
        'Required parameter bqPortfolioCalculationId was null or undefined when calling getBqCalculationInformationMessages.';
      // Fails through the observable instead of throwing, so the `catchError` of the caller sees
      // it like a failed request.
      return throwError(() => new Error(message));
    }
    return this.get('bq-calculation-information-messages', { bqPortfolioCalculationId });
  }
}

@Injectable({ providedIn: 'root' })
export class CalculationSettingsApi extends CalculationApi {
  getCalculationSettingsV0(bqRealPropertyId?: Given): Observable<CalculationSettingsAnswer> {
    // Fails if the list of loans can't be read completely, even though the gateway has answered.
    return this.get('calculation-settings', { bqRealPropertyId }).pipe(understand(settings));
  }
}

@Injectable({ providedIn: 'root' })
export class LoanProductCharacteristicsApi extends CalculationApi {
  getLoanProductCharacteristics(bqLoanProductId?: string): Observable<LoanProductCharacteristicsAnswer> {
    return this.get('bq-loan-product-characteristics', { bqLoanProductId });
  }
}

@Injectable({ providedIn: 'root' })
export class ShareCalculationApi extends CalculationApi {
  postShareCalculationV1(body: ShareCalculationBody): Observable<unknown> {
    return this.client.post(this.address('v1/share-calculation'), body);
  }
}

@Injectable({ providedIn: 'root' })
export class ShareCalculationTermsAndConditionsApi extends CalculationApi {
  getShareCalculationTermsAndConditionsV1(): Observable<ShareTermsAnswer> {
    return this.get('v1/share-calculation/terms-and-conditions');
  }
}

const SCENARIOS = 'v3/self-service-calculation-scenarios';
/**
 * Encodes the id so that it stays a single segment: "a/b" becomes "a%2Fb" and can't change the
 * path.
 */
const scenarioPath = (id: string) => `${SCENARIOS}/${encodeURIComponent(id)}`;

@Injectable({ providedIn: 'root' })
export class CreateSelfServiceCalculationScenarioApi extends CalculationApi {
  createSelfServiceLoanCalculationScenarioV3(body: CreateScenarioBody): Observable<ScenarioAnswer> {
    // The scenario's id is optional in the answer, so callers have to check it before they load or
    // update the scenario with it.
    return this.client.post(this.address(SCENARIOS), body).pipe(understand(scenario));
  }
}

@Injectable({ providedIn: 'root' })
export class GetSelfServiceCalculationScenarioApi extends CalculationApi {
  getSelfServiceCalculationScenarioV3(scenarioId: string): Observable<ScenarioAnswer> {
    return this.get(scenarioPath(scenarioId)).pipe(understand(scenario));
  }
}

@Injectable({ providedIn: 'root' })
export class UpdateSelfServiceCalculationScenarioApi extends CalculationApi {
  updateSelfServiceLoanCalculationScenarioV3(scenarioId: string, body: UpdateScenarioBody): Observable<unknown> {
    // The answer isn't read. Whoever needs the updated scenario has to load it.
    return this.client.put(this.address(scenarioPath(scenarioId)), body);
  }
}

const OUTCOMES = 'v1/loan-calculation-outcomes';

@Injectable({ providedIn: 'root' })
export class CalculationOutcomeApi extends CalculationApi {
  /**
   * The first of two steps: the answer holds only the id with which `getCalculationOutcomeV1`
   * fetches the figures.
   */
  postCalculationOutcomeV1(body: CreateOutcomeBody): Observable<{ readonly bqCalculationId: string }> {
    return this.client
      .post(this.address(OUTCOMES), body)
      .pipe(understand(record<{ readonly bqCalculationId: string }>({ bqCalculationId: id })));
  }

  getCalculationOutcomeV1(bqCalculationId: string): Observable<CalculationOutcome> {
    // Uses the same path as the POST request, followed by the encoded id.
    return this.get(`${OUTCOMES}/${encodeURIComponent(bqCalculationId)}`).pipe(understand(outcome));
  }
}
