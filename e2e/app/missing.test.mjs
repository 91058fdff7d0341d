import assert from 'node:assert/strict';
import { createHash } from 'node:crypto';
import { after, before, test } from 'node:test';
import { change, damage, findFaults, parse, valuesIn, findFirstOf } from '../helpers/missing.mjs';
import { findPlaces } from '../helpers/places.mjs';
import { startVisits } from '../helpers/visits.mjs';

// Opens pages of the app again and again. Each time one request fails, or a field of one answer is missing. Only the part of
// the page that needs it may be missing then, and the page has to say so. Options:
//   PAGE=tmq/micro/cards   one page with its dialogs
//   PAGE='tmq/payment > Betal en regning'   only the dialog that this button of the page opens
//   PAGE='tmq/for-you;tmq/payment'   only these pages, and only one way to fail for each request
//   PAGE=all               all pages and dialogs that can be reached by pressing; takes a quarter of an hour
//   BANK=kelvorabank       another bank: only this one has the pages below "tmq/living"
//   FIELDS=12              how many ways to damage each answer are tried
//   SIDE_BY_SIDE=3         how many pages are open at the same time
const { PAGE, FIELDS = PAGE && PAGE !== 'all' ? 12 : 2, SIDE_BY_SIDE = 3 } = process.env;
const isLong = PAGE === 'all' || PAGE?.includes(';');

const sample = ['tmq/pension-savings', 'tmq/pension-savings/pension-age', 'tmq/risk-insurance'];

let visits;
before(async () => (visits = await startVisits({ sideBySide: Number(SIDE_BY_SIDE) })));
after(() => visits.stop());

async function choosePlaces() {
  if (!PAGE) return sample;
  if (PAGE === 'all') return findPlaces(visits);
  if (PAGE.includes(';')) return PAGE.split(';');
  return PAGE.includes(' > ') ? [PAGE] : findPlaces(visits, { within: PAGE });
}

test('if an answer is missing, the page shows the rest and says so', { timeout: 3_600_000 }, async () => {
  const places = await choosePlaces();
  // Requests that every page sends.
  const shell = (await visits.visit('tmq/help')).asked;
  const found = await visits.forEach(places, async (place) => {
    const good = await visits.visit(place);
    const problems = [];
    if (good.fatal.length || good.lacks || good.lines.length < 2)
      return [`${place} does not open, even with complete answers`];
    for (const [name, answer] of good.asked) {
      const values = valuesIn(parse(answer.body));
      if (answer.status >= 400 || (shell.has(name) && !good.lines.some(findFirstOf(values)))) continue;
      const faults = new Map();
      for (const { how, response, ...lacks } of waysToFail(answer, values, spread(place + name))) {
        const look = async () => {
          const now = await visits.visit(place, { alter: (asked) => (asked === name ? response : undefined) });
          return findFaults(good, now, name, { ...lacks, isPressed: place.includes(' > ') });
        };
        let all = await look();
        // Repeats the visit twice, and keeps only the faults that are found each time, because a slow machine may be
        // the reason.
        for (let times = 0; all.length && times < 2; times++) {
          const again = await look();
          all = all.filter((fault) => again.includes(fault));
        }
        for (const fault of all) faults.set(fault, [...(faults.get(fault) ?? []), how]);
      }
      for (const [fault, hows] of faults)
        problems.push(`${place}, with a damaged answer to ${name.slice(0, 120)} (${hows.join('; ')}):\n  ${fault}`);
    }
    if (PAGE) console.log([`${place}: ${good.asked.size} requests`, ...problems].join('\n'));
    return problems.filter((line) => !line.includes('(maybe fine)'));
  });
  const all = found.flat();
  assert.ok(!all.length, PAGE ? `problems found: ${all.length}, listed above` : all.join('\n'));
});

/**
 * Returns the ways to change the answer: the request fails, or some of its fields are damaged. `chance` (0 to 1)
 * chooses the fields, so that a request that many pages send has other fields damaged on each page. A long run tries
 * only one way to fail.
 */
function waysToFail(answer, values, chance) {
  const all = { taken: values, isWhole: true };
  const failures = [
    { how: 'status is 500', response: { status: 500, body: '{}' }, ...all },
    { how: 'no answer', response: 'cut', ...all },
  ];
  const parsed = parse(answer.body);
  const damages = parsed ? damage(parsed) : [];
  const damaged = Array.from({ length: Math.min(FIELDS, damages.length) }, (_, index) => {
    const way = damages[Math.floor(((chance + index * 0.618034) % 1) * damages.length)];
    return {
      how: way.name,
      response: { ...answer, body: JSON.stringify(change(parsed, way)) },
      taken: valuesIn(way.taken),
      isEmpty: Array.isArray(way.taken) && way.now === null,
    };
  });
  return [...(isLong ? [failures[chance < 0.5 ? 0 : 1]] : failures), ...damaged];
}

/** Returns a number from 0 to 1 that is always the same for the same text. */
const spread = (text) => createHash('sha1').update(text).digest().readUInt32BE() / 2 ** 32;
