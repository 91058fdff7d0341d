import { instant, type Read } from '@tx-q7700/corvelle-sdk';
import { toDay } from '@tx-q7700/kit';

/** Reads a date in any format that the partner uses, and returns it as "yyyy-MM-dd". */
export const day: Read<string> = (value, place) => toDay(new Date(instant(value, place)), 'copenhagen');
