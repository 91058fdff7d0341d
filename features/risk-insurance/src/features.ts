import { data } from './data/feature';
import { details } from './details/feature';
import { lists } from './lists/feature';
import { start } from './start/feature';
import { joinParts } from '@tx-q7700/corvelle-sdk/micro-frontend';

/** The routes, icons, reducers and effects of all folders. */
export const features = joinParts([start, data, lists, details]);
