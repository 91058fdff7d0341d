/*
 * Offers one injectable service per subject for requests about homes and loans, and mostly returns
 * the body of the answer instead of the HTTP response. A call builds its path from one of two base
 * paths, sends it through LivingGateway, drops the response around the body with toBody and often
 * hands the body to understand with an entry of answers. Calculations that take time are split
 * into a push, which starts them, and a pull, which goes through pullUntilReady. That step has to
 * come before toBody, because it reads the status that toBody throws away.
 */
import type { HttpResponse } from '@angular/common/http';
import { inject, Injectable, NgModule } from '@angular/core';
import { FeatureTogglingService, type Given, understand } from '@tx-q7700/corvelle-sdk';
import { distinctUntilChanged, map, type Observable, switchMap, tap } from 'rxjs';
import { newGuid, scalingRetry } from '../../../core';
import type {
  AdditionalLoanOptions,
  AdditionalLoanRequest,
  LoanDetails,
  OrderAdditionalLoanRequest,
  StartAdditionalLoanAnswer,
  StartAdditionalLoanRequest,
} from '../../additional-loan/contract';
import type { DawaAddress, HomeValuation, ValuationsSum } from '../../homes/contract';
import type {
  DisbursementDates,
  FilterConfiguration,
  LoanListOptionsRequest,
  LoanListOptionsResult,
  QuestionTree,
} from '../../loan-options/contract';
import type { OrderRefinanceRequest, RefinanceAnswer, RefinanceRequest } from '../../refinancing/contract';
import type {
  AddHomeAnswer,
  AddHomeRequest,
  CustomerHomesList,
  Liabilities,
  LiabilitiesRequest,
  LoansKeyFigures,
} from '../../site/contract';
import {
  type InterestResetOrder,
  isEmptyGuid,
  type LivingSettings,
  type LoanNotification,
  type LoansSummaryAnswer,
  type SettlementAccount,
} from '../contract';
import * as answers from './answers';
import { calculationBasePath, homeLoanBasePath, LivingGateway, toBody } from './living-gateway';
import { pullUntilReady } from './push-pull';

/**
 * A function, so that the cancelling stream is made only when a pull is set up: pullUntilReady
 * calls it once while the pipe is built. The first value it emits ends the pull without an answer
 * and without an error.
 */
type Cancel = () => Observable<unknown>;

/**
 * Here one post both starts the calculation and fetches its result, so there is no separate push.
 * The two steps that follow it, starting and ordering the loan, are sent without pullUntilReady.
 */
@Injectable()
export class AdditionalLoanListOptionsService {
  private readonly gateway = inject(LivingGateway);
  private readonly path = `${homeLoanBasePath}/additionalloanlistoptions`;

  additionalLoanListOptions(request: AdditionalLoanRequest, cancel$?: Cancel): Observable<AdditionalLoanOptions> {
    // Made once per call and outside the pipe, so each repeat of the post carries the same id. A
    // guid made per attempt would give the repeats different ids.
    const headers = { 'external-correlation-id': newGuid() };
    // A 202 or an error other than a timeout makes pullUntilReady send the post again, up to 10
    // times, so one call can send 11 posts. If the last one also fails, its error or its 202
    // response reaches the caller as an error.
    return this.gateway
      .post<AdditionalLoanOptions>(this.path, request, { headers })
      .pipe(pullUntilReady(cancel$), toBody, understand(answers.additionalLoanOptions));
  }

  additionalLoan(request: StartAdditionalLoanRequest): Observable<StartAdditionalLoanAnswer> {
    return toBody(this.gateway.post(`${this.path}/additionalloan`, request));
  }

  orderAdditionalLoan(request: OrderAdditionalLoanRequest): Observable<unknown> {
    return toBody(this.gateway.post(`${this.path}/orderadditionalloan`, request));
  }
}

/** Use the same guid for a push and its pull, and a new one for the next push. */
@Injectable()
export class CustomerHomesService {
  private readonly gateway = inject(LivingGateway);

  pushCustomerHomesList(guid: string): Observable<unknown> {
    return this.push('/list', guid);
  }

  pullCustomerHomesList(guid: string): Observable<CustomerHomesList> {
    return this.pull('/list', guid).pipe(understand(answers.customerHomes));
  }

  /**
   * The only push in this class with a body; the others send just the guid.
   */
  pushCustomerHomesAdd(guid: string, home: AddHomeRequest): Observable<unknown> {
    return this.push('/add', guid, home);
  }

  pullCustomerHomesAdd(guid: string): Observable<AddHomeAnswer> {
    return this.pull('/add', guid).pipe(understand(answers.addHome));
  }

  pushCustomerHomes(guid: string): Observable<unknown> {
    return this.push('', guid);
  }

  /**
   * Answers with liabilities rather than with homes, in the same form as
   * LoansKeyFiguresService.pullExternalLiabilities.
   */
  pullCustomerHomes(guid: string): Observable<Liabilities> {
    return this.pull('', guid).pipe(understand(answers.liabilities));
  }

  /**
   * The kind goes between `homes` and `/push`, so '/add' ends in `customer/homes/add/push/{guid}`.
   * There is no dollar sign before `{guid}`: it stays in the path as a placeholder, and the value
   * travels in `pathParams`.
   */
  private push(kind: string, guid: string, body?: unknown): Observable<unknown> {
    const path = `${calculationBasePath}/customer/homes${kind}/push/{guid}`;
    return toBody(this.gateway.post(path, body, { pathParams: { guid } }));
  }

  /**
   * Must get the same kind and guid as the push before it. The body is still unknown here, so each
   * public pull adds the understand step for its own type. There is no cancel function: to stop
   * early, the caller has to unsubscribe.
   */
  private pull(kind: string, guid: string): Observable<unknown> {
    const path = `${calculationBasePath}/customer/homes${kind}/pull/{guid}`;
    return this.gateway.get(path, { pathParams: { guid } }).pipe(pullUntilReady(), toBody);
  }
}

@Injectable()
export class AddressSearchService {
  private readonly gateway = inject(LivingGateway);

  /**
   * The search text is sent in the body of a post, so it doesn't become part of the URL.
   */
  getAddresses(query: string): Observable<readonly DawaAddress[]> {
    return toBody(this.gateway.post(`${homeLoanBasePath}/dawa/search-addresses`, { query })).pipe(
      understand(answers.addresses),
    );
  }
}

@Injectable()
export class DisbursementDatesService {
  private readonly gateway = inject(LivingGateway);

  getDisbursementCalendarDates(): Observable<DisbursementDates> {
    return toBody(this.gateway.get(`${homeLoanBasePath}/disbursementcalendardates/additionalloan`)).pipe(
      understand(answers.disbursementDates),
    );
  }
}

/**
 * The loan options are pushed and then pulled by calculation id, while the refinancing and the
 * orders are single posts. The two automation methods differ from the rest, because they return
 * the whole response and leave its status to the caller.
 */
@Injectable()
export class LoanListOptionsService {
  private readonly gateway = inject(LivingGateway);
  private readonly path = `${calculationBasePath}/loanlistoptions`;

  pushLoanListOptions(request: LoanListOptionsRequest): Observable<unknown> {
    return toBody(this.gateway.post(`${this.path}/push`, request));
  }

  /**
   * If `cancel$` emits first, the stream completes empty. A caller that needs a value must
   * therefore handle completion without one.
   */
  pullLoanListOptions(calculationId: string, cancel$?: Cancel): Observable<LoanListOptionsResult> {
    return this.gateway
      .get<LoanListOptionsResult>(`${this.path}/pull/{calculationId}`, { pathParams: { calculationId } })
      .pipe(pullUntilReady(cancel$), toBody, understand(answers.loanListOptions));
  }

  refinance(request: RefinanceRequest): Observable<RefinanceAnswer> {
    return toBody(this.gateway.post(`${this.path}/refinance`, request)).pipe(understand(answers.refinanceAnswer));
  }

  /**
   * No repeat is added here, unlike in the pulls, because an order that is sent twice could be
   * placed twice.
   */
  orderRefinance(request: OrderRefinanceRequest): Observable<unknown> {
    return toBody(this.gateway.post(`${this.path}/orderrefinance`, request));
  }

  orderInterestReset(order: InterestResetOrder): Observable<unknown> {
    return toBody(this.gateway.post(`${this.path}/orderinterestreset`, order));
  }

  /** The status of the response says whether the bank can prepare the refinancing automatically. */
  automationStatusPush(request: RefinanceRequest): Observable<HttpResponse<unknown>> {
    return this.gateway.post(`${this.path}/automation-status/push`, request);
  }

  /** Asks for the result of the check. "Not ready" is returned as a normal response. */
  automationStatusPull(request: RefinanceRequest): Observable<HttpResponse<unknown>> {
    // There is no pullUntilReady, so a 202 arrives as a value and the caller decides when to ask
    // again. The pull is a post too: the request itself, not an id in the path, tells which check
    // is meant.
    return this.gateway.post(`${this.path}/automation-status/pull`, request);
  }
}

@Injectable()
export class LoansKeyFiguresService {
  private readonly gateway = inject(LivingGateway);
  private readonly toggles = inject(FeatureTogglingService);

  pushExternalLiabilities(guid: string, request: LiabilitiesRequest): Observable<unknown> {
    const path = `${calculationBasePath}/externalloans/liabilities/push/{guid}`;
    return toBody(this.gateway.post(path, request, { pathParams: { guid } }));
  }

  pullExternalLiabilities(guid: string): Observable<Liabilities> {
    const path = `${calculationBasePath}/externalloans/liabilities/pull/{guid}`;
    return this.gateway
      .get<Liabilities>(path, { pathParams: { guid } })
      .pipe(pullUntilReady(), toBody, understand(answers.liabilities));
  }

  getLoansDetails(
    propertyNo: string,
    documentId?: string,
    loanId?: Given,
    accountNo?: string,
  ): Observable<LoanDetails> {
    // Version 2.0 makes the Accept header `application/vnd.corvelle-v2.0+json`; without it the
    // gateway would ask for 1.0. Optional arguments that are undefined or null are left out, so a
    // call with only `propertyNo` and `accountNo` sends one parameter.
    return toBody(
      this.gateway.get(`${homeLoanBasePath}/loandetails/{propertyNo}`, {
        version: '2.0',
        pathParams: { propertyNo },
        params: { documentId, loanId, accountNo },
      }),
    ).pipe(understand(answers.loanDetails));
  }

  getLoansKeyFigures(): Observable<LoansKeyFigures> {
    return toBody(this.gateway.get(`${homeLoanBasePath}/loans`)).pipe(understand(answers.loansKeyFigures));
  }

  /** Sends the request again when the toggle changes. */
  getLoansSummary(): Observable<LoansSummaryAnswer> {
    // When on, the path is `home-and-loans/boliglaan/loans/summary/qz`; when off, `calculation`
    // comes before `loans`. A repeated toggle value sends nothing, and a changed one drops the
    // pending request, so an answer from the old path can't arrive late. The stream doesn't end
    // with the first answer but follows the toggle, and a failed request ends it with an error.
    return this.toggles.isFeatureEnabled('qz-living.loans-summary-qz-norrvind').pipe(
      distinctUntilChanged(),
      map((isOn) => (isOn ? homeLoanBasePath : calculationBasePath)),
      switchMap((basePath) => toBody(this.gateway.get(`${basePath}/loans/summary/qz`))),
      understand(answers.loansSummary),
    );
  }

  startCollectConsent(creditorType: string): Observable<unknown> {
    const path = `${calculationBasePath}/externalloans/{creditorType}/startcollectconsent`;
    // Asks for text because the answer need not be JSON. Read as JSON, a plain text body would
    // fail to parse even when the request succeeded.
    return toBody(this.gateway.get(path, { responseType: 'text', pathParams: { creditorType } }));
  }
}

@Injectable()
export class QuestionTreeService {
  private readonly gateway = inject(LivingGateway);

  getQuestiontree(): Observable<QuestionTree> {
    return toBody(this.gateway.get(`${homeLoanBasePath}/advice/questiontree`)).pipe(understand(answers.questionTree));
  }
}

@Injectable()
export class LivingSettingsService {
  private readonly gateway = inject(LivingGateway);

  getSettings(): Observable<LivingSettings> {
    return toBody(this.gateway.get(`${homeLoanBasePath}/settings`));
  }
}

/**
 * Shared by reading and saving, so both treat the answer alike. Missing or null `homes` become an
 * empty list, which getValuations returns as it is but postValuation turns into an error.
 */
const toHomes = (response$: Observable<HttpResponse<unknown>>): Observable<readonly HomeValuation[]> =>
  toBody(response$).pipe(
    understand(answers.valuations),
    map(({ homes }) => homes ?? []),
  );

@Injectable()
export class ValuationsService {
  private readonly gateway = inject(LivingGateway);

  getValuationsSum(): Observable<ValuationsSum> {
    return toBody(this.gateway.get(`${homeLoanBasePath}/get/homes/valuations/sum`));
  }

  getValuations(): Observable<readonly HomeValuation[]> {
    return toHomes(this.gateway.get(`${homeLoanBasePath}/get/homes/valuations`));
  }

  /** Saves the customer's own valuation, and returns the valuations of all homes. */
  postValuation(valuation: {
    readonly propertyNumber: string;
    readonly customerValuation: number;
  }): Observable<readonly HomeValuation[]> {
    // An error thrown in tap replaces the value, so the caller gets either a list with at least
    // one home or an error. The error comes after the post was answered, so it doesn't mean that
    // nothing was saved.
    return toHomes(this.gateway.post(`${homeLoanBasePath}/post/homes/valuations`, valuation)).pipe(
      tap((homes) => {
        // The answer must contain at least the home that was valued.
        if (!homes.length) throw new Error('No homes in the answer');
      }),
    );
  }
}

@Injectable()
export class FilterConfigurationService {
  private readonly gateway = inject(LivingGateway);

  getAdditionalLoanFilterConfiguration(): Observable<FilterConfiguration> {
    return toBody(this.gateway.get(`${homeLoanBasePath}/filterconfiguration/additionalloan`)).pipe(
      understand(answers.filterConfiguration),
    );
  }

  /** `loanId` identifies a loan that has no document. */
  getLoanListOptionsFilterConfiguration(
    propertyNo: string,
    documentId: string,
    loanId?: Given,
  ): Observable<FilterConfiguration> {
    // An empty guid still fills its place in the path, and only then is `loanId` sent along to
    // tell which loan is meant. For a loan with a document the condition is false, spreading false
    // adds nothing, and a given `loanId` is ignored.
    return toBody(
      this.gateway.get(`${homeLoanBasePath}/filterconfiguration/{propertyNo}/{documentId}`, {
        pathParams: { propertyNo, documentId },
        ...(isEmptyGuid(documentId) && { params: { loanId } }),
      }),
    ).pipe(understand(answers.filterConfiguration));
  }
}

@Injectable()
export class SettlementAccountsService {
  private readonly gateway = inject(LivingGateway);

  getAccounts(): Observable<readonly SettlementAccount[]> {
    return toBody(this.gateway.get(`${homeLoanBasePath}/accounts`)).pipe(understand(answers.settlementAccounts));
  }
}

@Injectable()
export class LoanNotificationsService {
  private readonly gateway = inject(LivingGateway);

  /**
   * The list may be missing from the answer; LoanNotificationsEffects then stores an empty one.
   */
  getLoanNotifications(): Observable<{ readonly notifications?: readonly LoanNotification[] }> {
    return toBody(this.gateway.get(`${homeLoanBasePath}/notifications/loans`)).pipe(understand(answers.notifications));
  }
}

@Injectable()
export class RefinanceSignService {
  private readonly gateway = inject(LivingGateway);

  /** `signStatus` is one of `SignStatus`, or the bank's code for a failure. */
  getRefinanceStatus(signId: string): Observable<{ readonly signStatus: string }> {
    // The retry stands directly after the request, so it covers failures of the request but not an
    // error from understand further down. Status 503 is excluded from the repeats.
    return this.gateway
      .get(`${calculationBasePath}/sign/refinance/status/{signId}`, { pathParams: { signId } })
      .pipe(
        scalingRetry({ scalingDuration: 10_000, excludedStatusCodes: [503] }),
        toBody,
        understand(answers.refinanceStatus),
      );
  }
}

/**
 * The services above have no `providedIn`, so a new one must be added to this list before it can
 * be injected through the module. LivingGateway is absent because it is provided in root.
 */
@NgModule({
  providers: [
    AdditionalLoanListOptionsService,
    CustomerHomesService,
    AddressSearchService,
    DisbursementDatesService,
    LoanListOptionsService,
    LoansKeyFiguresService,
    QuestionTreeService,
    LivingSettingsService,
    ValuationsService,
    FilterConfigurationService,
    SettlementAccountsService,
    LoanNotificationsService,
    RefinanceSignService,
  ],
})
export class LivingApiModule {}
