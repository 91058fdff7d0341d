import type { AppPart } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { INFO_SERVICE, SECURITY_DETAILS_SERVICE, TRADE_OVERVIEW_SERVICE } from '../contract';
import { InfoService } from './info.service';
import { SecurityDetailsService } from './security-details.service';
import { TradeOverviewService } from './trade-overview.service';

export const shared: AppPart = {
  providers: [
    { provide: INFO_SERVICE, useExisting: InfoService },
    { provide: SECURITY_DETAILS_SERVICE, useExisting: SecurityDetailsService },
    { provide: TRADE_OVERVIEW_SERVICE, useExisting: TradeOverviewService },
  ],
};
