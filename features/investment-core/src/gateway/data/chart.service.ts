import { inject, Injectable } from '@angular/core';
import { understand } from '@tx-q7700/corvelle-sdk';
import type { Observable } from 'rxjs';
import { InvestmentRestUrls } from '../../contract';
import type { ChartSmaSetup, StockChartData, StockChartPeriod } from '../model';
import { chart, smaSetup } from './answers';
import { InvestmentGateway } from './investment-gateway';

/** Loads the prices for charts. */
@Injectable({ providedIn: 'root' })
export class ChartService {
  private readonly gateway = inject(InvestmentGateway);

  /**
   * With the public id of a custody account, `custodyAccountTrades` adds its trades and `custodyAccountAac` its average
   * purchase price.
   */
  getStockChartData(
    securityId: string,
    securityIdsForComparison: readonly string[],
    duration: StockChartPeriod | '',
    custodyAccountTrades = '',
    custodyAccountAac = '',
  ): Observable<StockChartData> {
    const queryParams = {
      securityId,
      duration: duration || undefined,
      securityIdsForComparison: securityIdsForComparison.length > 0 ? securityIdsForComparison : undefined,
      custodyAccount: custodyAccountTrades || undefined,
      custodyAccountTrades: custodyAccountTrades || undefined,
      custodyAccountAac: custodyAccountAac || undefined,
    };
    return this.gateway.get('cvx/investment/graph', { version: 3, queryParams }).pipe(understand(chart));
  }

  getChartSmaSetup(): Observable<ChartSmaSetup> {
    return this.gateway.get(InvestmentRestUrls.chartSmaSetup).pipe(understand(smaSetup));
  }
}
