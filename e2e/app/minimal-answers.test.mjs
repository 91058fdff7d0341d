import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { findFaults, parse, valuesIn, without } from '../helpers/missing.mjs';
import { findPlaces } from '../helpers/places.mjs';
import { startVisits } from '../helpers/visits.mjs';

// Opens pages of the app while the bank sends only the data that it must send (see `simulators/README.md`), and lists
// what is wrong there. Options:
//   PAGE=tmq/micro/cards                     one page with its dialogs
//   PAGE='tmq/payment > Betal en regning'    only the dialog that this button of the page opens
//   PAGE='tmq/for-you;tmq/payment'           only these pages
//   PAGE=all                                 all pages and dialogs that can be reached by pressing
//   MINIMAL_ANSWERS=null                     only this kind of minimal answers
//   BANK=kelvorabank                         the pages of another bank
//   SIDE_BY_SIDE=3                           how many pages are open at the same time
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

/**
 * Visits the page with complete answers, until two visits show the same. On a slow machine some content may be late.
 */
async function visitFirst(place) {
  let good = await visits.visit(place);
  for (let times = 0; times < 3; times++) {
    const former = good;
    good = await visits.visit(place);
    if (`${good.lines}` === `${former.lines}`) break;
  }
  return good;
}

/** Returns the values that the same requests returned in the first visit but not in the later one. */
const takenFrom = (good, now) =>
  [...good.asked].flatMap(([name, { body }]) =>
    without(valuesIn(parse(body)), valuesIn(parse(now.asked.get(name)?.body ?? body))),
  );

/** Visits the page with minimal answers, and compares it with `good`, the visit with complete answers. */
async function look(place, good) {
  const now = await visits.visit(visits.bank.addressOf(place));
  // Without a field there may be nothing to press. Whether that is right is checked on the page itself.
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

test('a page works with minimal answers, and shows nothing wrong', { timeout: 3_600_000 }, async () => {
  const places = await choosePlaces();
  const goods = await visits.forEach(places, visitFirst);
  const all = [];
  for (const minimalAnswers of manners) {
    visits.bank.minimalAnswers = minimalAnswers;
    const found = await visits.forEach([...places.entries()], async ([index, place]) => {
      const good = goods[index];
      if (good.fatal.length || good.lacks || good.lines.length < 2) return tell([`${place} itself does not open`]);
      let faults = await look(place, good);
      // Repeats the visit, because a slow machine may be the reason.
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
