import { add } from './add/feature';
import { adviser } from './adviser/feature';
import { base } from './base/feature';
import { cards } from './cards/feature';
import { editors } from './editors/feature';
import { overview } from './overview/feature';
import { sharing } from './sharing/feature';
import { store } from './store/feature';
import type { MyFinancesFeature } from './contract';

/** What each folder adds. */
export const features: readonly MyFinancesFeature[] = [add, adviser, base, cards, editors, overview, sharing, store];
