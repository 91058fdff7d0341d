/*
 * Mock answer to the booking check: false by default, so that the adviser card is offered, and
 * true for the user of online booking.
 */
import type { MockData } from '../mock/contract';

export { privateBankingMockData } from './private-banking/mock';

export const contactMockData: MockData = {
  GET: [
    {
      urlPatternRegEx: 'cvx/general/advisor/booking/allowed$',
      defaultResponse: { body: false },
      specificResponses: [
        {
          userid: 'Contact - online booking',
          response: { body: true, mockInfo: { description: 'Meetings are booked by the outside booking service' } },
        },
      ],
    },
  ],
};
