import { instant, type Read } from '@tx-q7700/corvelle-sdk';
import { toDay } from '@tx-q7700/kit';

/** A day as "yyyy-MM-dd", however the partner writes it. */
export const day: Read<string> = (value, place) => toDay(new Date(instant(value, place)), 'copenhagen');
