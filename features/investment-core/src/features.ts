import { access } from './access/feature';
import { accountPages } from './accounts/pages/feature';
import { charts } from './charts/feature';
import { core } from './core/feature';
import { discovery } from './discovery/feature';
import { extras } from './extras/feature';
import { favorites } from './favorites/feature';
import { home } from './home/feature';
import { kit } from './kit/feature';
import { news } from './news/feature';
import { orderForm } from './order-form/feature';
import { orderSignal } from './order-signal/feature';
import { orderStore } from './order-store/feature';
import { security } from './security/feature';
import { shared } from './shared/feature';
import { tradeOverview } from './trade-overview/feature';
import type { InvestmentFeature } from './contract';

/** What each folder adds. */
export const features: readonly InvestmentFeature[] = [
  access,
  accountPages,
  charts,
  core,
  discovery,
  extras,
  favorites,
  home,
  kit,
  news,
  orderForm,
  orderSignal,
  orderStore,
  security,
  shared,
  tradeOverview,
];
