import { engine } from './engine/feature';
import { profiles } from './profiles/feature';
import { joinParts } from '@tx-q7700/corvelle-sdk/micro-frontend';

/** What each folder adds. */
export const features = joinParts([engine, profiles]);
