/*
 * Gathers the mock data of all folders into one ordered list and turns it into services. Each
 * entry pairs a feature key with one source or several, and a source is either plain data or a
 * function of the request. createMockDataServices flattens the list into pairs of key and service,
 * in the same order, which matters because findMockAnswer stops at the first service with an
 * answer.
 */
import { microMockData } from '../accounts/mock';
import { cardImageMockData, cardPropertiesMockData, paymentCardsMockData } from '../cards/mock';
import { nationalityAndTaxMockData, permissionsMockData } from '../consents/mock';
import { contactMockData, privateBankingMockData } from '../contact/mock';
import { configurationMockData, generalMockData, inboxBeaconMockData, sharedFeaturesMockData } from '../core/mock';
import { insuranceMockData } from '../insurance/mock';
import { investmentMockData } from '../investment51/mock';
import { carMockData, homeLoanMockData } from '../living/mock';
import { pensionMockData } from '../pension/mock';
import { sessionMockData } from '../session/mock';
import { spendingMockData } from '../spending/mock';
import { advisorMockData, dashboardCardsMockData, startMockData } from '../start-page/mock';
import { transfersMockData } from '../transfers/mock';
import { applicationUsersMockData } from './application-users';
import type { MockDataSource } from './contract';
import { MockDataEntityFinderService } from './mock-data-entity-finder.service';
import { MockDataService } from './mock-data.service';

/** The answers of every folder by feature key. If two know an address, the first one answers. */
const mockData: readonly (readonly [feature: string, data: MockDataSource | readonly MockDataSource[]])[] = [
  ['configuration', configurationMockData],
  ['session', sessionMockData],
  ['advisor', advisorMockData],
  ['micro', microMockData],
  ['dashboard', dashboardCardsMockData],
  ['inbox', inboxBeaconMockData],
  ['permissions', permissionsMockData],
  ['start', startMockData],
  ['general', generalMockData],
  ['spending', spendingMockData],
  ['contact', contactMockData],
  ['wqz/car', carMockData],
  ['wqz/investment', investmentMockData],
  ['living', homeLoanMockData],
  ['privateBanking', privateBankingMockData],
  ['insurance', insuranceMockData],
  ['nationalityAndTax', nationalityAndTaxMockData],
  ['netsCardImage', cardImageMockData],
  ['paymentCards', paymentCardsMockData],
  ['pension', pensionMockData],
  ['micro/paymentcards/properties', cardPropertiesMockData],
  ['shared', sharedFeaturesMockData],
  ['transfer', transfersMockData],
  ...applicationUsersMockData,
];

/** Makes services from all mock data. `getActiveMockUserId` returns the mock user at each request. */
export function createMockDataServices(
  getActiveMockUserId: () => string | null,
): (readonly [feature: string, service: MockDataService])[] {
  // All services share one finder. It receives the function and not a user id, so another mock
  // user takes effect without building the services again.
  const finder = new MockDataEntityFinderService(getActiveMockUserId);
  // `[data].flat()` makes a list of a single source and of an array alike. An entry `['x', [a,
  // b]]` becomes two pairs with the key `x`, one service for each source, so a key can occur more
  // than once in the result. flatMap removes only one level, which leaves the pairs themselves
  // whole.
  return mockData.flatMap(([feature, data]) =>
    [data].flat().map((source) => [feature, new MockDataService(finder, source)] as const),
  );
}
