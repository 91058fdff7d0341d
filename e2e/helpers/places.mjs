/** Buttons that close the page or go back. They are not pressed. */
const LEADS_OUT = /^(Log af|Luk|Tilbage|Annuller|Fortryd|Afbryd|Skjul)/;

const ROWS = 8;

/**
 * Finds the pages and dialogs of the app: opens each row of the menu, presses everything there that has not been
 * pressed yet, and continues on the pages that open. Of pages that differ only by an id, only the first one is used.
 */
export async function findPlaces(visits, { within } = {}) {
  const known = new Map();
  const pressed = new Set();
  let fresh = [];
  const add = (place) => {
    const kind = kindOf(place);
    if (known.has(kind) || (within && !place.startsWith(within))) return;
    known.set(kind, place);
    fresh.push(place);
  };
  if (within) add(within);
  else (await readMenu(visits)).forEach(add);

  while (fresh.length) {
    const layer = fresh;
    fresh = [];
    const found = await visits.forEach(layer, (place) =>
      visits.visit(place, {
        then: (page) =>
          page.evaluate(() => window.findPressables().map(({ name, kind, href }) => ({ name, kind, href }))),
      }),
    );
    if (layer[0] === within && found[0].fatal.includes('tmq-not-found-page'))
      throw new Error(`There is no page at ${within}. Copy the whole address from the browser, with ids.`);
    const ways = [];
    layer.forEach((place, index) => {
      for (const { name, kind, href } of found[index].more ?? []) {
        if (href?.startsWith('/tmq')) add(href.slice(1));
        const way = `${kind} > ${name}`;
        if (href || LEADS_OUT.test(name) || pressed.has(way) || place.split(' > ').length > 2) continue;
        // Presses only a few of the rows that are alike.
        const alike = [...pressed].filter((each) => each.startsWith(`${kind} > `)).length;
        pressed.add(way);
        if (alike < ROWS) ways.push({ from: place, before: found[index], name });
      }
    });
    const led = await visits.forEach(ways, ({ from, name }) => visits.visit(`${from} > ${name}`));
    ways.forEach(({ from, before, name }, index) => {
      const { address, asked, lines } = led[index];
      if (!address?.startsWith('tmq')) return;
      if (address !== before.address) add(address);
      else if (asked.size && `${lines}` !== `${before.lines}`) add(`${from} > ${name}`);
    });
  }
  return [...known.values()];
}

async function readMenu(visits) {
  const { more } = await visits.visit('tmq/for-you', {
    then: (page) =>
      page.evaluate(() =>
        [...document.querySelectorAll('web-sidebar a[href^="/tmq"]')].map((link) => link.getAttribute('href').slice(1)),
      ),
  });
  return more;
}

const kindOf = (place) => {
  const [address, ...presses] = place.split(' > ');
  const [path, query] = address.split('?');
  const segments = path.split('/').map((part) => (/\d|=|%/.test(part) ? '*' : part));
  const fields = [...new URLSearchParams(query).keys()].join();
  return [`${segments.join('/')}?${fields}`, ...presses].join(' > ');
};
