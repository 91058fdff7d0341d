import { currentMockUser, visitedAt } from '@tx-q7700/corvelle-sdk/mock';
import type { MockHandlers } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { InvestmentRestUrls } from './contract/addresses';
import { defaultPreferences, InvestmentPreferenceKey as Key, type InvestmentPreferences } from './contract/preferences';
import { accountHandlers } from './mock/accounts';
import { costInquiryHandlers } from './mock/cost-inquiries';
import { informationHandlers } from './mock/information';
import { createOrders, orderHandlers } from './mock/orders';
import { portfolioOf } from './mock/portfolio';
import { preferenceHandlers } from './mock/preferences';
import { securityHandlers } from './mock/securities';
import type { MockSession } from './mock/session';
import { tradingHandlers } from './mock/trading';
import { tradingAccessHandlers } from './mock/trading-access';

/** For the mock user "Investments fail", the overview and the card on the start page can't be loaded. */
const failures = ({ address, rest }: MockSession): ReturnType<MockHandlers> => {
  const { all, summary } = InvestmentRestUrls.overview;
  return currentMockUser() === 'Investments fail'
    ? [all, summary].map((path) => rest.get(address(path), () => new Response(null, { status: 500 })))
    : [];
};

/**
 * The mock answers for a customer with investments. If two answers match a request, the first one is used. Called once
 * per session, because the customer's changes are stored inside the call. Other mock users of this tab: "No
 * investments", "One custody account", "Twelve custody accounts", "Pool accounts only" and "Powers of attorney only".
 */
export const mockHandlers: MockHandlers = (props) => {
  const { bankNumber, baseUrl, deployUrl, locale, mockApi } = props;
  const { rest } = mockApi;
  const t = (danish: string, english: string) => (locale === 'en' ? english : danish);
  const preferences: InvestmentPreferences = {
    ...defaultPreferences,
    [Key.appRatingDisplayed]: false,
    [Key.overviewReturnOnInvestmentOnboardingDisplayed]: false,
  };
  const session: MockSession = {
    visit: props,
    rest,
    deployUrl,
    t,
    address: (path) => baseUrl + path.replace(/\{(\w+)}/g, ':$1'),
    now: visitedAt(props),
    portfolio: () => portfolioOf(props, bankNumber),
    orders: createOrders(visitedAt(props), t),
    preferences,
    agreements: new Map(),
    favorites: [
      { id: 'list-1', name: 'Holder øje med', ids: ['nordvind', 'halden', 'dk-25', 'rheinau'] },
      { id: 'list-2', name: 'Grønne aktier', ids: ['granholm'] },
    ],
    selectedFavoriteList: () => preferences[Key.favoritesDefaultSelectedList],
  };
  return [
    failures,
    tradingAccessHandlers,
    accountHandlers,
    informationHandlers,
    orderHandlers,
    preferenceHandlers,
    securityHandlers,
    tradingHandlers,
    costInquiryHandlers,
  ].flatMap((handlers) => handlers(session));
};
