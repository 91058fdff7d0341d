/*
 * Loads monthly and yearly charts, either for spending alone or for the feed. Both services ask
 * the same two addresses and use the same readers, so their answers have the same shape. What
 * differs is the query that `SpendingEndpoints` builds.
 */
import { inject, Injectable } from '@angular/core';
import { understand } from '@tx-q7700/corvelle-sdk';
import type { Observable } from 'rxjs';
import { TransactionsGateway } from '../../../accounts';
import { monthlyChart, yearlyChart } from './answers';
import type { MonthlyOverviewResponse, SpendingChartRequest, YearlyOverviewResponse } from './contract';
import { SpendingEndpoints } from './spending-endpoints';

@Injectable({ providedIn: 'root' })
export class SpendingChartService {
  private readonly gateway = inject(TransactionsGateway);

  getYearlyChart(request: SpendingChartRequest): Observable<YearlyOverviewResponse> {
    return this.gateway.get(SpendingEndpoints.yearlyGraphData.getEndpoint(request)).pipe(understand(yearlyChart));
  }

  getMonthlyChart(request: SpendingChartRequest): Observable<MonthlyOverviewResponse> {
    return this.gateway.get(SpendingEndpoints.monthlyGraphData.getEndpoint(request)).pipe(understand(monthlyChart));
  }
}

/** Loads the charts of the feed, which also include income and uncertain categories. */
@Injectable({ providedIn: 'root' })
export class SpendingFeedChartService {
  private readonly gateway = inject(TransactionsGateway);

  getMonthlyFeedChartData(request: SpendingChartRequest): Observable<MonthlyOverviewResponse> {
    // The two flags add `includeincome` and `includeuncertain` to the query.
    // `SpendingChartService` leaves them at their default of false, and then the parameters are
    // absent rather than sent as false.
    return this.gateway
      .get(SpendingEndpoints.monthlyGraphData.getEndpoint(request, true, true))
      .pipe(understand(monthlyChart));
  }

  getYearlyFeedChartData(request: SpendingChartRequest): Observable<YearlyOverviewResponse> {
    return this.gateway
      .get(SpendingEndpoints.yearlyGraphData.getEndpoint(request, true, true))
      .pipe(understand(yearlyChart));
  }
}
