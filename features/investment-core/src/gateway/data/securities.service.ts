import { inject, Injectable } from '@angular/core';
import { understand } from '@tx-q7700/corvelle-sdk';
import type { Observable } from 'rxjs';
import { InvestmentRestUrls } from '../../contract';
import { TradeFlowService } from './trade-flow.service';
import type { DataAnswer, SecurityDetails } from '../model';
import { dataOrMessage, securityDetails } from './answers';
import { InvestmentGateway } from './investment-gateway';

@Injectable({ providedIn: 'root' })
export class SecuritiesService {
  private readonly gateway = inject(InvestmentGateway);
  private readonly tradeFlow = inject(TradeFlowService);

  /** A security, and what the customer's accounts have of it. */
  getSecurity(securityId: string): Observable<DataAnswer<SecurityDetails>> {
    return this.gateway
      .get(InvestmentRestUrls.securityInAccountUrl, { version: 7, queryParams: { securityId } })
      .pipe(understand(dataOrMessage(securityDetails)));
  }

  /** Fails with the same errors as `TradeFlowService`. */
  deleteOngoingTrade(orderId: string): Observable<unknown> {
    return this.tradeFlow.deleteOngoingTrade(orderId);
  }
}
