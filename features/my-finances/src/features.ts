import { add } from './add/feature';
import { adviser } from './adviser/feature';
import { base } from './base/feature';
import { cards } from './cards/feature';
import { editors } from './editors/feature';
import { overview } from './overview/feature';
import { sharing } from './sharing/feature';
import { store } from './store/feature';
import { joinParts } from '@tx-q7700/corvelle-sdk/micro-frontend';

/** The routes, store slices, effects and icons of all folders. */
export const features = joinParts([add, adviser, base, cards, editors, overview, sharing, store]);
