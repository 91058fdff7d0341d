/*
 * Joins the mock data of the card folders into one list; two further sets are re-exported by name
 * and not listed here.
 */
import type { MockData } from '../mock/contract';
import { cardDataMockData } from './data/mock';
import { cardSecurityMockData } from './security/mock';
import { walletMockData } from './wallet/mock';

export const paymentCardsMockData: readonly MockData[] = [cardDataMockData, cardSecurityMockData, walletMockData];

export { cardPropertiesMockData } from './data/mock';
export { cardImageMockData } from './pages/mock';
