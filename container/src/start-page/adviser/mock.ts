/*
 * Supplies mock answers to GET requests whose URL ends in "advisor": by default a person after one
 * second, and for two particular user ids a branch or a server error.
 */
import { mockAdviser } from '@tx-q7700/corvelle-sdk/mock';
import type { MockData } from '../../mock/contract';
import type { Advisor } from './contract';

const advisorMock: Advisor = {
  id: 'EMP~1000',
  name: mockAdviser.name,
  phoneNumber: { countryCode: '+45', number: mockAdviser.phoneNumber },
  image: mockAdviser.picture,
  defaultImage: false,
  mailDisabled: false,
};
/**
 * The ORG~ prefix makes isOrganization return true. The spread must come first, so that the fields
 * after it win; the phone number and mailDisabled stay those of advisorMock.
 */
const branchMock: Advisor = {
  ...advisorMock,
  id: 'ORG~2000',
  name: 'Afdelingen i Viborg',
  image: '',
  defaultImage: true,
};

export const adviserMockData: MockData = {
  GET: [
    {
      urlPatternRegEx: 'advisor$',
      defaultResponse: { body: advisorMock, delayInMs: 1000 },
      specificResponses: [
        {
          userid: 'Advisor - a branch',
          response: { body: branchMock, mockInfo: { description: 'The branch in place of a person' } },
        },
        {
          userid: 'Advisor - cannot be read',
          response: { status: 500, body: '', mockInfo: { description: 'The bank itself is offered for a call' } },
        },
      ],
    },
  ],
};
