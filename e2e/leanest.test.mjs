/*
 * Compares visits to the same places under two conditions: once before any leanness is set here,
 * then again under each manner of lean answers. The first round must be complete before
 * `visits.bank.leanness` changes, because all visits share that bank and `goods` is the yardstick
 * for every later look. The manners therefore run one after another, and the faults of all of them
 * end in one assertion.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { findFaults, parse, valuesIn } from './missing.mjs';
import { findPlaces } from './places.mjs';
import { startVisits } from './visits.mjs';

const { PAGE, LEANNESS, SIDE_BY_SIDE = 3 } = process.env;
const manners = LEANNESS ? [LEANNESS] : ['absent', 'null', 'odd rows', 'numbers'];

const sample = ['tmq/for-you', 'tmq/micro/cards', 'tmq/recurring-payments', 'tmq/investment/core/trade-overview'];

let visits;
before(async () => (visits = await startVisits({ sideBySide: Number(SIDE_BY_SIDE) })));
after(() => visits.stop());

/**
 * The order of the checks matters: 'a;b > c' is split into 'a' and 'b > c', because the semicolon
 * is tested before ' > '.
 */
async function choosePlaces() {
  if (!PAGE) return sample;
  if (PAGE === 'all') return findPlaces(visits);
  if (PAGE.startsWith('/')) return JSON.parse((await import('node:fs')).readFileSync(PAGE));
  if (PAGE.includes(';')) return PAGE.split(';');
  return PAGE.includes(' > ') ? [PAGE] : findPlaces(visits, { within: PAGE });
}

const allValues = ({ asked }) => [...asked.values()].flatMap(({ body }) => valuesIn(parse(body)));

test('a page stands with the leanest answers', { timeout: 3_600_000 }, async () => {
  const places = await choosePlaces();
  const goods = new Map();
  await visits.forEach(places, async (place) => goods.set(place, await visits.visit(place)));
  const all = [];
  for (const manner of manners) {
    visits.bank.leanness = manner;
    const found = await visits.forEach(places, async (place) => {
      const good = goods.get(place);
      if (good.fatal.length || good.lacks || good.lines.length < 2) return [`${place}: itself does not open`];
      const look = async () => {
        const now = await visits.visit(visits.bank.addressOf(place));
        const left = new Set(allValues(now));
        // Repeated values stay: with 1, 2, 2 before and only 1 now, `taken` is 2, 2.
        const taken = allValues(good).filter((value) => !left.has(value));
        const address = visits.bank.addressOf(good.address);
        return findFaults({ ...good, address }, now, undefined, { taken, isPressed: place.includes(' > ') });
      };
      let faults = await look();
      // A slow machine may be to blame.
      if (faults.length) {
        const again = await look();
        // Only a fault seen in both looks counts: a, b and then b, c leaves b.
        faults = faults.filter((fault) => again.includes(fault));
      }
      const told = faults.map((fault) => `${place} | ${manner} | ${fault}`);
      if (PAGE && told.length) console.log(told.join('\n'));
      return told;
    });
    all.push(...found.flat());
  }
  assert.ok(!all.length, PAGE ? `${all.length} faults, named above` : all.join('\n'));
});
