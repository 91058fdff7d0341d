import { inject, Injectable } from '@angular/core';
import { maybe, record, understand } from '@tx-q7700/corvelle-sdk';
import type { Observable } from 'rxjs';
import { type InvestmentClassification, InvestmentRestUrls } from '../../contract';
import type {
  ClassificationSummary,
  CustodyAccountDetails,
  CustodyAccountDetailsV1,
  DataAnswer,
  InsightSummary,
  MessageAnswer,
  Overview,
  OverviewV2,
  PerformanceReportRequest,
  PoolAccountDetails,
  PowersOfAttorneyData,
  ReturnGraph,
  SecurityCustodyAccount,
  SecurityDetails,
  SecurityHoldingReturn,
  StockChartPeriod,
} from '../model';
import * as answers from './answers';
import { InvestmentGateway } from './investment-gateway';

const { overview, custodyAccount, poolAccount, powersOfAttorney, returnGraph, security } = InvestmentRestUrls;

/** Requests about the customer's accounts and securities. Each one returns one answer or fails. */
@Injectable({ providedIn: 'root' })
export class CustodyAccountsService {
  private readonly gateway = inject(InvestmentGateway);

  getOverview(classification?: InvestmentClassification | null): Observable<DataAnswer<Overview>> {
    return this.gateway
      .get(overview.all, { version: 7, queryParams: { classification } })
      .pipe(understand(answers.dataOrMessage(answers.overview)));
  }

  getOverviewV2(): Observable<DataAnswer<OverviewV2>> {
    return this.gateway.get(overview.all, { version: 8 }).pipe(understand(answers.dataOrMessage(answers.overviewV2)));
  }

  getSummaryV1(classification?: InvestmentClassification | null): Observable<ClassificationSummary> {
    return this.gateway.get(overview.summary, { queryParams: { classification } }).pipe(understand(answers.summary));
  }

  getSummary(): Observable<InsightSummary> {
    return this.gateway.get(overview.summary, { version: 2 }).pipe(understand(answers.insightSummary));
  }

  getCustodyAccount(publicId: string): Observable<DataAnswer<CustodyAccountDetails>> {
    return this.gateway
      .get(custodyAccount.details, { version: 2, pathParams: { publicId } })
      .pipe(understand(answers.dataOrMessage(answers.custodyAccountDetails)));
  }

  getCustodyAccountV1(publicId: string): Observable<CustodyAccountDetailsV1> {
    return this.gateway
      .get(custodyAccount.details, { pathParams: { publicId } })
      .pipe(understand(answers.custodyAccountDetailsV1));
  }

  /** The report has been ordered unless the answer contains a message. */
  generatePerformanceReport(request: PerformanceReportRequest): Observable<MessageAnswer | undefined> {
    return this.gateway
      .post(custodyAccount.report, request)
      .pipe(understand(maybe(record<MessageAnswer>({ message: answers.messageIfAny }))));
  }

  getPoolAccount(publicId: string): Observable<PoolAccountDetails> {
    return this.gateway
      .get(poolAccount.details, { pathParams: { publicId } })
      .pipe(understand(answers.poolAccountDetails));
  }

  getPowersOfAttorney(): Observable<DataAnswer<PowersOfAttorneyData>> {
    return this.gateway.get(powersOfAttorney.all).pipe(understand(answers.dataOrMessage(answers.powersOfAttorney)));
  }

  getSecurityDetails(securityId: string): Observable<DataAnswer<SecurityDetails>> {
    return this.gateway
      .get(security.details, { pathParams: { securityId } })
      .pipe(understand(answers.dataOrMessage(answers.securityDetails)));
  }

  /** If `custodyAccountPublicIds` is empty, the bank chooses the accounts. */
  getSecurityDetailsReturnInfo(
    securityId: string,
    custodyAccountPublicIds: readonly string[],
    fromOverview?: boolean,
  ): Observable<SecurityHoldingReturn> {
    const publicIds = custodyAccountPublicIds.length > 0 ? custodyAccountPublicIds : undefined;
    const queryParams = { publicIds, fromOverview };
    return this.gateway
      .get(security.returnInfo, { pathParams: { securityId }, queryParams })
      .pipe(understand(answers.holdingReturn));
  }

  /** Returns the custody accounts that contain the security. */
  getCustodyAccountsBySecurityId(securityId: string): Observable<SecurityCustodyAccount[]> {
    return this.gateway
      .get(security.custodyAccounts, { pathParams: { securityId } })
      .pipe(understand(answers.securityCustodyAccounts));
  }

  /** `dataKey` is the `graphDataKey` of the overview or of a custody account. */
  getReturnGraph(dataKey: string, period: StockChartPeriod): Observable<ReturnGraph> {
    return this.gateway
      .get(returnGraph.url, { queryParams: { dataKey, period } })
      .pipe(understand(answers.returnGraphOf(period)));
  }
}
