import type { MockData } from '../../mock/contract';

/** In mock mode a page of the app replaces the provider's page with the card's number. */
export const cardImageMockData: MockData = {
  POST: [
    {
      urlPatternRegEx: 'micro/paymentcards/nets/cardimageid$',
      defaultResponse: {
        body: {
          cardImageId: 'TW9ja0NhcmRJbWFnZUlk'.repeat(8),
          javascriptUri: '/assets/mock/nets-vcard/nets-vcard.mock.html',
          appSessionId: 'APP_SESSION_ID_123',
        },
        delayInMs: 700,
        mockInfo: { description: "'cvx/micro/paymentcards/nets/cardimageid' OK" },
      },
      specificResponses: [
        {
          userid: 'Nets card image - initielt kald fejler',
          response: {
            status: 500,
            body: {},
            mockInfo: { description: 'Kan ikke hente opsætning til indstillingssiden' },
          },
        },
      ],
    },
  ],
};
