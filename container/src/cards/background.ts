import type { Background } from '../core/contract';
import { cardData } from './data/background';
import { cardPages } from './pages/background';
import { cardSecurity } from './security/background';
import { wallet } from './wallet/background';

export const cards: readonly Background[] = [cardData, cardPages, cardSecurity, wallet];
