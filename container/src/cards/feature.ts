/*
 * Joins the features of the card folders into one read-only list, in fixed order.
 */
import type { Feature } from '../core/contract';
import { cardData } from './data/feature';
import { cardPages } from './pages/feature';
import { cardSecurity } from './security/feature';
import { wallet } from './wallet/feature';

export const cards: readonly Feature[] = [cardData, cardPages, cardSecurity, wallet];
