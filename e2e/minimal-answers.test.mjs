import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { findFaults, parse, valuesIn, without } from './missing.mjs';
import { findPlaces } from './places.mjs';
import { startVisits } from './visits.mjs';

// Opens places of the app with the leanest answers that the bank may give, as `simulators/README.md` describes them, and says
// what is wrong there. Which places:
//   PAGE=tmq/micro/cards   one page with its dialogues; "tmq/payment > Betal en regning" that dialogue alone
//   PAGE='tmq/for-you;…'   these places alone
//   PAGE=all               all that can be found by pressing
// MINIMAL_ANSWERS is one manner alone, BANK the bank whose pages they are, SIDE_BY_SIDE how many pages are open at a time.
const { PAGE, MINIMAL_ANSWERS, SIDE_BY_SIDE = 3 } = process.env;
const manners = MINIMAL_ANSWERS ? [MINIMAL_ANSWERS] : ['absent', 'null', 'odd rows', 'numbers'];

const sample = ['tmq/recurring-payments', 'tmq/investment/core/trade-overview'];

let visits;
before(async () => (visits = await startVisits({ sideBySide: Number(SIDE_BY_SIDE) })));
after(() => visits.stop());

async function choosePlaces() {
  if (!PAGE) return sample;
  if (PAGE === 'all') return findPlaces(visits);
  return /;| > /.test(PAGE) ? PAGE.split(';') : findPlaces(visits, { within: PAGE });
}

/** What the place shows when the bank tells more. A slow machine may be late with it, so two visits have to agree. */
async function visitFirst(place) {
  let good = await visits.visit(place);
  for (let times = 0; times < 3; times++) {
    const former = good;
    good = await visits.visit(place);
    if (`${good.lines}` === `${former.lines}`) break;
  }
  return good;
}

/** What the same requests have brought to a visit, and not to a later one. */
const takenFrom = (good, now) =>
  [...good.asked].flatMap(([name, { body }]) =>
    without(valuesIn(parse(body)), valuesIn(parse(now.asked.get(name)?.body ?? body))),
  );

/** What is wrong with a place that shows `good` when the bank tells more. */
async function look(place, good) {
  const now = await visits.visit(visits.bank.addressOf(place));
  // Without a field there may be nothing to press; whether that is right the page shows, which is a place of its own.
  if (now.lacks && visits.bank.minimalAnswers !== 'numbers') return [];
  return findFaults({ ...good, address: visits.bank.addressOf(good.address) }, now, undefined, {
    taken: takenFrom(good, now),
    isPart: visits.bank.minimalAnswers === 'odd rows',
    isPressed: place.includes(' > '),
  });
}

function tell(faults) {
  if (PAGE && faults.length) console.log(faults.join('\n'));
  return faults;
}

test('a page stands with the leanest answers, and says nothing false', { timeout: 3_600_000 }, async () => {
  const places = await choosePlaces();
  const goods = await visits.forEach(places, visitFirst);
  const all = [];
  for (const minimalAnswers of manners) {
    visits.bank.minimalAnswers = minimalAnswers;
    const found = await visits.forEach([...places.entries()], async ([index, place]) => {
      const good = goods[index];
      if (good.fatal.length || good.lacks || good.lines.length < 2) return tell([`${place} itself does not open`]);
      let faults = await look(place, good);
      // A slow machine may be to blame.
      for (let times = 0; faults.length && times < 2; times++) {
        const again = await look(place, good);
        faults = faults.filter((fault) => again.includes(fault));
      }
      return tell(faults.map((fault) => [place, minimalAnswers, fault].join(' | ')));
    });
    all.push(...found.flat());
  }
  assert.ok(!all.length, PAGE ? `${all.length} faults, named above` : all.join('\n'));
});
