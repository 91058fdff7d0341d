import type { MockData } from '../../mock/contract';
import type { InsuranceDetails } from '../core/contract';
import { insuranceDetailsMock } from '../core/mock/policies';

/** Of this policy the partner tells no more than the list does. */
const untold: InsuranceDetails = { ...insuranceDetailsMock, id: '777777777', type: null, title: '' };

export const insuranceDetailsMockData: MockData = {
  GET: [{ urlPatternRegEx: 'ban/bancassurance/insurances/777777777$', defaultResponse: { body: untold } }],
};
