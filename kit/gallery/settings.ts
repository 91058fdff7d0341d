import { bank } from '@tx-q7700/config/bank';
import { banks } from '../../build/banks';

/** The values of each switch; the first one is the default. */
export const choices = {
  bank: [...new Set([bank, ...Object.values(banks)].map(({ bankId }) => bankId))],
  lang: ['da', 'en'],
  width: ['full', '320', '390', '768', '1280'],
  text: ['100', '130', '200'],
};

const query = new URLSearchParams(location.search);

/**
 * The current settings. They are part of the address, so that a link shows the same view. `show` limits the gallery to
 * some controls, by file name.
 */
export const settings = {
  bank: query.get('bank') ?? choices.bank[0]!,
  lang: query.get('lang') ?? choices.lang[0]!,
  width: query.get('width') ?? choices.width[0]!,
  text: query.get('text') ?? choices.text[0]!,
  show: query.get('show') ?? '',
};

/** Returns the address of the gallery with changed settings. */
export function addressWith(changes: Partial<typeof settings>): string {
  const kept = Object.entries({ ...settings, ...changes }).filter(
    ([name, value]) => value && value !== choices[name as keyof typeof choices]?.[0],
  );
  return `/gallery?${new URLSearchParams(kept)}`;
}
