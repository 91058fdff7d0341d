import assert from 'node:assert/strict';
import { createHash } from 'node:crypto';
import { after, before, test } from 'node:test';
import { change, damage, findFaults, parse, valuesIn, tellsOf } from './missing.mjs';
import { findPlaces } from './places.mjs';
import { startVisits } from './visits.mjs';

// Opens places of the app once for each of their requests, with that one failing or with a field missing, and says what else
// goes wrong than what is missing. Which places:
//   PAGE=tmq/micro/cards       one page with its dialogues; "tmq/payment > Betal en regning" that dialogue alone
//   PAGE='tmq/for-you;…'       these places alone, and one way to fail for each request
//   PAGE=all                   all that can be found by pressing, which takes a quarter of an hour
// BANK is the bank whose pages they are: kelvorabank alone has those below "tmq/living".
// FIELDS is how many ways to damage each answer are tried, SIDE_BY_SIDE how many pages are open at a time.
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

test('what does not come takes only itself away, and the page says so', { timeout: 3_600_000 }, async () => {
  const places = await choosePlaces();
  // Asked for at every page.
  const shell = (await visits.visit('tmq/help')).asked;
  const found = await visits.forEach(places, async (place) => {
    const good = await visits.visit(place);
    const told = [];
    if (good.fatal.length || good.lacks || good.lines.length < 2) return [`${place} itself does not open`];
    for (const [name, answer] of good.asked) {
      const values = valuesIn(parse(answer.body));
      if (answer.status >= 400 || (shell.has(name) && !good.lines.some(tellsOf(values)))) continue;
      const faults = new Map();
      for (const { how, response, ...lacks } of waysToFail(answer, values, spread(place + name))) {
        const look = async () => {
          const now = await visits.visit(place, { alter: (asked) => (asked === name ? response : undefined) });
          return findFaults(good, now, name, { ...lacks, isPressed: place.includes(' > ') });
        };
        let all = await look();
        // A slow machine may be to blame.
        for (let times = 0; all.length && times < 2; times++) {
          const again = await look();
          all = all.filter((fault) => again.includes(fault));
        }
        for (const fault of all) faults.set(fault, [...(faults.get(fault) ?? []), how]);
      }
      for (const [fault, hows] of faults) told.push([place, name.slice(0, 120), hows.join(', '), fault].join(' | '));
    }
    if (PAGE) console.log([`${place}: ${good.asked.size} requests`, ...told].join('\n'));
    return told.filter((line) => !line.includes('(look)'));
  });
  const all = found.flat();
  assert.ok(!all.length, PAGE ? `${all.length} faults, named above` : all.join('\n'));
});

/** A long run tries one way to fail for each place; and of a request that many places make, each has other fields damaged. */
function waysToFail(answer, values, chance) {
  const all = { taken: values, isWhole: true };
  const failures = [
    { how: '500', response: { status: 500, body: '{}' }, ...all },
    { how: 'cut', response: 'cut', ...all },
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

/** A number from 0 to 1, always the same for the same text. */
const spread = (text) => createHash('sha1').update(text).digest().readUInt32BE() / 2 ** 32;
