import type { MockData } from '../mock/contract';

export const pensionMockData: MockData = {
  POST: [
    {
      urlPatternRegEx: 'prg/pension-savings/v1/notify-advisor$',
      defaultResponse: { body: {}, mockInfo: { description: 'The adviser is told of new pension data' } },
      specificResponses: [{ userid: 'Adviser not told', response: { status: 400, body: {} } }],
    },
  ],
};
