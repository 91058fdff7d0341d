import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { TransactionsGateway } from '../../../accounts';
import type { MonthlyOverviewResponse, SpendingChartRequest, YearlyOverviewResponse } from './contract';
import { SpendingEndpoints } from './spending-endpoints';

@Injectable({ providedIn: 'root' })
export class SpendingChartService {
  private readonly gateway = inject(TransactionsGateway);

  getYearlyChart(request: SpendingChartRequest): Observable<YearlyOverviewResponse> {
    return this.gateway.get(SpendingEndpoints.yearlyGraphData.getEndpoint(request));
  }

  getMonthlyChart(request: SpendingChartRequest): Observable<MonthlyOverviewResponse> {
    return this.gateway.get(SpendingEndpoints.monthlyGraphData.getEndpoint(request));
  }
}

/** The feed also has categories of income, and those that the bank is not sure of. */
@Injectable({ providedIn: 'root' })
export class SpendingFeedChartService {
  private readonly gateway = inject(TransactionsGateway);

  getMonthlyFeedChartData(request: SpendingChartRequest): Observable<MonthlyOverviewResponse> {
    return this.gateway.get(SpendingEndpoints.monthlyGraphData.getEndpoint(request, true, true));
  }

  getYearlyFeedChartData(request: SpendingChartRequest): Observable<YearlyOverviewResponse> {
    return this.gateway.get(SpendingEndpoints.yearlyGraphData.getEndpoint(request, true, true));
  }
}
