/*
 * Provides mock answers for the two requests behind showing a PIN, first to prepare it and then to
 * fetch it. Each has a successful default and a named user for whom it fails.
 */
import type { MockData, SpecificMockResponse } from '../../mock/contract';
import { commonMockError } from '../data/mock';

/**
 * Each request has its own user, so either step can fail alone.
 */
const failsFor = (userid: string): SpecificMockResponse[] => [
  { userid, response: { status: 500, body: commonMockError } },
];

export const cardSecurityMockData: MockData = {
  GET: [
    {
      urlPatternRegEx: 'paymentcards/[^/]+/preparepin$',
      defaultResponse: { body: { vppPinId: 'mock-pin' } },
      specificResponses: failsFor('Show PIN - Prepare BFF Error 500'),
    },
  ],
  POST: [
    {
      urlPatternRegEx: 'paymentcards/getpreparedpin$',
      // The PIN 4817, encrypted with the transport key of mock mode.
      defaultResponse: { body: { encryptedPin: '2b4d00adc55348be' } },
      specificResponses: failsFor('Show PIN - BFF Error 500'),
    },
  ],
};
