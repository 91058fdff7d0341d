/*
 * Builds one session per call and passes it to each group of handlers, whose lists are joined into
 * one. The groups work on the same preferences, orders and favorites, so what one changes there
 * the others see.
 */
import type { MockHandlers } from '@tx-q7700/corvelle-sdk/micro-frontend';
import {
  defaultPreferences,
  InvestmentPreferenceKey as Key,
  type InvestmentPreferences,
} from '../contract/preferences';
import { tradingHandlers } from '../mock/trading';
import { accountHandlers } from './mock/accounts';
import { informationHandlers } from './mock/information';
import { createOrders, orderHandlers } from './mock/orders';
import { currentPortfolio } from './mock/portfolio';
import { preferenceHandlers } from './mock/preferences';
import { securityHandlers } from './mock/securities';
import type { MockSession } from './mock/session';

/**
 * A customer with investments. Other mock users of this tab: "No investments", "One custody account",
 * "Twelve custody accounts", "Pool accounts only" and "Powers of attorney only".
 */
export const mockHandlers: MockHandlers = ({ baseUrl, deployUrl, mockApi: { rest } }) => {
  // A copy, so that setting a key here leaves defaultPreferences as it is.
  const preferences: InvestmentPreferences = {
    ...defaultPreferences,
    [Key.appRatingDisplayed]: false,
    [Key.overviewReturnOnInvestmentOnboardingDisplayed]: false,
  };
  const session: MockSession = {
    rest,
    baseUrl,
    deployUrl,
    // Turns placeholders into route parameters: /securities/{id} becomes baseUrl followed by
    // /securities/:id.
    address: (path) => baseUrl + path.replace(/\{(\w+)}/g, ':$1'),
    now: Date.now(),
    portfolio: currentPortfolio,
    orders: createOrders(),
    preferences,
    agreements: new Map(),
    favorites: [
      { id: 'list-1', name: 'Holder øje med', ids: ['nordvind', 'halden', 'dk-25', 'rheinau'] },
      { id: 'list-2', name: 'Grønne aktier', ids: ['granholm'] },
    ],
    // A function rather than a value, so it reads the preference anew each time and notices a list
    // chosen later.
    selectedFavoriteList: () => preferences[Key.favoritesDefaultSelectedList],
  };
  return [
    accountHandlers,
    informationHandlers,
    orderHandlers,
    preferenceHandlers,
    securityHandlers,
    tradingHandlers,
  ].flatMap((handlers) => handlers(session));
};
