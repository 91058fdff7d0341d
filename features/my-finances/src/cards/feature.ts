/*
 * Offers the icon drawings to the host as an app part.
 */
import type { AppPart } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { icons } from './icons';

export const cards: AppPart = { icons };
