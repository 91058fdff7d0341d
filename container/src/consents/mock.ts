import type { MockData } from '../mock/contract';

export const permissionsMockData: MockData = {
  GET: [
    {
      urlPatternRegEx: 'cvx/general/permissions/validate/(terms-and-condition|cookie)$',
      defaultResponse: { body: { valid: true }, delayInMs: 200 },
    },
  ],
};

export const nationalityAndTaxMockData: MockData = {};
