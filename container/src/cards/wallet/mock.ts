import type { MockData } from '../../mock/contract';
import { commonMockError } from '../data/mock';

export const walletMockData: MockData = {
  POST: [
    {
      urlPatternRegEx: 'paymentcards/prepareprovisioning/applepay$',
      defaultResponse: {
        body: { activationData: '-activation-', encryptedPassData: '-pass-', ephemeralPublicKey: '-key-' },
      },
      specificResponses: [
        { userid: 'Apple Pay Provisioning - BFF Error 500', response: { status: 500, body: commonMockError } },
      ],
    },
  ],
};
