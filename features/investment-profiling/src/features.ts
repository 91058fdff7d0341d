import { engine } from './engine/feature';
import { profiles } from './profiles/feature';
import { joinParts } from '@tx-q7700/corvelle-sdk/micro-frontend';

/** The routes, reducers, effects and providers of all folders. */
export const features = joinParts([engine, profiles]);
