/*
 * Answers the request to prepare a card with fixed data and marks the card as provisioned in the
 * mock store. One mock user gets status 500.
 */
import type { MockData } from '../../mock/contract';
import type { PrepareProvisioningRequest } from '../data/contract';
import { commonMockError } from '../data/mock';
import { mockCards } from '../data/mock/card-store';

export const walletMockData: MockData = {
  POST: [
    {
      urlPatternRegEx: 'paymentcards/prepareprovisioning/applepay$',
      defaultResponse: {
        // A function, so the store changes when a request arrives, not when this object is built.
        create: (info) => {
          const { cardId } = info.req.body as PrepareProvisioningRequest;
          mockCards(info).provision(cardId);
          return { body: { activationData: '-activation-', encryptedPassData: '-pass-', ephemeralPublicKey: '-key-' } };
        },
      },
      specificResponses: [
        { userid: 'Apple Pay Provisioning - BFF Error 500', response: { status: 500, body: commonMockError } },
      ],
    },
  ],
};
