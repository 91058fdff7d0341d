import { currentMockUser } from '@tx-q7700/corvelle-sdk/mock';
import type { MockHandlers } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { InvestmentRestUrls } from '../contract/addresses';

const { all, summary } = InvestmentRestUrls.overview;

/** For the mock user "Investments fail" neither the overview nor the start page's card can be loaded. */
export const mockHandlers: MockHandlers = ({ baseUrl, mockApi: { rest } }) =>
  currentMockUser() === 'Investments fail'
    ? [all, summary].map((path) => rest.get(baseUrl + path, () => new Response(null, { status: 500 })))
    : [];
