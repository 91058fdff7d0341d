/*
 * Mock answers for the date of the pension report and for telling the adviser, with one user for
 * whom the latter fails.
 */
import { readMockSetting } from '@tx-q7700/corvelle-sdk/mock';
import type { MockData } from '../mock/contract';

export const pensionMockData: MockData = {
  GET: [
    {
      urlPatternRegEx: 'prg/pension-savings/v1/savings$',
      defaultResponse: {
        // The setting is read at each request, so a changed date shows up without a reload.
        create: () => ({ body: { reportDate: readMockSetting('mock.pensions-info.updated') ?? '2026-01-31' } }),
        mockInfo: { description: 'Date of the pension report' },
      },
    },
  ],
  POST: [
    {
      urlPatternRegEx: 'prg/pension-savings/v1/notify-advisor$',
      defaultResponse: { body: {}, mockInfo: { description: 'Tell the adviser about new pension data' } },
      specificResponses: [{ userid: 'Adviser not told', response: { status: 400, body: {} } }],
    },
  ],
};
