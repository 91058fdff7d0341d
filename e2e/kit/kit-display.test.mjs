/*
 * Opens the kit's gallery in a browser and checks colours, accessibility, keyboard use, focus,
 * swiping and text sizes. One app serves the whole run, while each test opens a page with only the
 * controls it needs through `open`, which also notes the page so that it is closed afterwards.
 * Several checks compute their result inside the page, from the styles and sizes that the browser
 * really uses.
 */
import assert from 'node:assert/strict';
import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { after, afterEach, before, test } from 'node:test';
import { becomes } from '../helpers/becomes.mjs';
import { startKit } from '../helpers/kit.mjs';

/**
 * Read as text, because the page has to run it itself to get `window.axe`.
 */
const axe = readFileSync(createRequire(import.meta.url).resolve('axe-core/axe.min.js'), 'utf8');
const banks = 'mirenta pellorabank tavosabank brevikabank ulvanta fenhaven orvl kelvorabank'.split(' ');

let app;
const pages = [];

before(async () => {
  app = await startKit();
});
after(() => app?.stop());
// `splice(0)` empties the list as it hands over the pages, so a page is closed once and not again
// after the next test.
afterEach(() => Promise.all(pages.splice(0).map((page) => page.close())));

/** Opens the gallery, or only some of its controls. */
async function open(query, viewport = { width: 390, height: 844 }) {
  const page = await app.openPage({ viewport, reducedMotion: 'reduce' });
  pages.push(page);
  await page.goto(`${app.url}gallery?${query}`);
  await page.locator('section').first().waitFor();
  return page;
}

test('every colour of every bank has enough contrast to its text colour', async () => {
  const page = await open('show=theme');
  const weak = await page.evaluate((banks) => {
    const names =
      'primary secondary tertiary success warning danger medium light semi-light semi-dark dark white black background-color';
    const root = document.documentElement;
    const value = (name) => getComputedStyle(root).getPropertyValue(`--kit-${name}`).trim();
    // Gives the relative luminance of WCAG, from 0 for black to 1 for white. It reads two hex
    // digits per channel, so a colour must look like `#rrggbb`.
    const luminance = (hex) => {
      const [red, green, blue] = [1, 3, 5]
        .map((start) => parseInt(hex.slice(start, start + 2), 16) / 255)
        .map((part) => (part <= 0.04045 ? part / 12.92 : ((part + 0.055) / 1.055) ** 2.4));
      return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
    };
    // Sorting makes the order of the two colours irrelevant. The result runs from 1 to 21; #777777
    // (luminance about 0.184) on white gives 1.05 / 0.234, about 4.48, which just misses the limit
    // of 4.5.
    const contrast = (...colors) => {
      const [dark, bright] = colors.map(luminance).sort((a, b) => a - b);
      return (bright + 0.05) / (dark + 0.05);
    };
    return banks.flatMap((bank) => {
      // The computed style is read live, so the values that follow are those of this bank.
      root.dataset.bank = bank;
      // `primary` gives `primary`, `primary-tint` and `primary-shade`, and the three are compared
      // with the one text colour `primary-contrast`.
      const grounds = names.split(' ').flatMap((name) => ['', '-tint', '-shade'].map((step) => [name, name + step]));
      // A missing colour makes the contrast NaN. The negated `>=` reports that as weak, while `<
      // 4.5` would let it pass.
      return grounds
        .filter(([name, ground]) => !(contrast(value(`${name}-contrast`), value(ground)) >= 4.5))
        .map(([, ground]) => `${bank}: ${ground} ${value(ground)}`);
    });
  }, banks);
  assert.deepEqual(weak, []);
});

test('axe finds no accessibility problems in the controls, with the colours of every bank', async () => {
  const page = await open('');
  // Once is enough, because the page isn't loaded again when the bank changes.
  await page.evaluate(axe);
  for (const bank of banks) {
    const found = await page.evaluate(async (bank) => {
      document.documentElement.dataset.bank = bank;
      // Only the colours differ between banks.
      const { violations } = await window.axe.run(bank === 'mirenta' ? {} : { runOnly: ['color-contrast'] });
      return violations.flatMap(({ id, nodes }) => nodes.map(({ html }) => `${id}: ${html.slice(0, 150)}`));
    }, bank);
    assert.deepEqual(found, [], bank);
  }
});

test("a card can be pressed by key, and its inner button doesn't press the card", async () => {
  const page = await open('show=card');
  const pressed = page.getByText(/^Trykket \d gange$/);
  await page.getByRole('button', { name: 'Kan trykkes' }).focus();
  await page.keyboard.press('Enter');
  await page.keyboard.press('Space');
  // Enter and Space each count once. The three presses of the inner button below must leave the
  // count at 2.
  assert.equal(await pressed.textContent(), 'Trykket 2 gange');
  await page.getByRole('button', { name: 'Skjul' }).focus();
  await page.keyboard.press('Enter');
  await page.keyboard.press('Space');
  await page.getByRole('button', { name: 'Skjul' }).click();
  assert.equal(await pressed.textContent(), 'Trykket 2 gange');
});

test('a press anywhere on a row changes its control once, and the row names the control', async () => {
  const page = await open('show=item');
  for (const [role, name] of [
    ['switch', 'Besked, når løn går ind'],
    ['checkbox', 'Fælles konto Begge kan hæve'],
    ['radio', 'Betal i dag'],
  ]) {
    const control = page.getByRole(role, { name });
    const row = page.locator('kit-item', { has: control });
    // The counter stays in the page and is read later through the handle. A row that passed the
    // press on as another bubbling click would be counted twice.
    const clicks = await row.evaluateHandle((element) => {
      const heard = { count: 0 };
      element.addEventListener('click', () => heard.count++);
      return heard;
    });
    const before = (await control.getAttribute('aria-checked')) === 'true';
    const turns = (checked) => control.and(page.locator(`[aria-checked=${checked}]`)).waitFor({ state: 'attached' });
    await row.getByRole('heading').click();
    await turns(!before);
    assert.equal(await clicks.evaluate(({ count }) => count), 1, name);
    // A radio button isn't turned off by a second press, so the steps that switch back are only
    // for the other two.
    if (role === 'radio') continue;
    // This point is close to the left edge of the row, away from the heading. A switch that was
    // off is now on, goes off here, and on again when it is pressed itself. If row and control
    // both reacted to that last press, it would end where it began.
    await row.click({ position: { x: 6, y: 30 } });
    await turns(before);
    await control.click();
    await turns(!before);
  }
});

test('the focus moves to the element that replaces the focused button', async () => {
  const page = await open('show=empty-state,waiting');
  const press = async (name) => {
    await page.getByRole('button', { name }).first().focus();
    await page.keyboard.press('Enter');
  };
  const focused = (selector) => page.locator(`${selector}:focus`).waitFor({ state: 'attached' });

  // The focused button disappears while the card loads, so the focus must first go to the content
  // with the spinner, and then to the button that comes back.
  await press('Prøv igen');
  await focused('.kit-card-content:has(kit-spinner)');
  await focused('button:has-text("Prøv igen")');

  await press('Skift');
  await press('Hent igen');
  await focused('kit-loading-overlay');
  await focused('kit-item:has-text("Hent igen")');
});

test('a row can be swiped to show its actions', async () => {
  const page = await open('show=item');
  const row = page.locator('kit-item', { hasText: 'Træk til venstre' });
  await row.scrollIntoViewIfNeeded();
  const { x, y, width, height } = await row.boundingBox();
  const action = page.getByText('Slet', { exact: true });
  // The row may not be swipeable at once after it was rendered.
  const draw = async () => {
    await page.mouse.move(x + width - 40, y + height / 2);
    await page.mouse.down();
    await page.mouse.move(x + width - 240, y + height / 2, { steps: 8 });
    await page.mouse.up();
    await page.waitForTimeout(400);
    return action.isVisible();
  };
  await becomes(draw, true);
  // A trial click checks that the action can receive a press, so it isn't covered by the row, but
  // doesn't press it.
  await action.click({ trial: true });
});

test('with large text the arrow of a row is not below its name', async () => {
  const page = await open('show=item');
  const arrowsBelow = () =>
    page.locator('.kit-item-row > .disclosure').evaluateAll(
      (arrows) =>
        arrows.filter((arrow) => {
          const name = arrow.parentElement.querySelector('.kit-item-text');
          return arrow.getBoundingClientRect().top > name.getBoundingClientRect().bottom;
        }).length,
    );
  // Without this wait an empty list of arrows would give 0 and pass the test.
  await page.locator('.kit-item-row > .disclosure').first().waitFor();
  for (const size of [100, 150, 200])
    for (const width of [320, 390]) {
      await page.setViewportSize({ width, height: 844 });
      // A percentage on the root element scales the sizes given in `rem`, as a larger text size in
      // the browser does.
      await page.evaluate((size) => (document.documentElement.style.fontSize = `${size}%`), size);
      assert.equal(await arrowsBelow(), 0, `${size} % at ${width} px`);
    }
});

test('an amount that is wider than its column gets a smaller font', async () => {
  const page = await open('show=page-header');
  const balance = page.locator('kit-balance').first();
  await balance.waitFor();
  // Both widths are rounded, so a difference of 1 px is ignored: 301 in 300 gives 0, and 310 in
  // 300 gives 9.
  const overflow = () => balance.evaluate(({ clientWidth, scrollWidth }) => Math.max(0, scrollWidth - clientWidth - 1));
  // Triples the font size to force an overflow, but keeps `--kit-balance-fit` as a factor, so the
  // control can still shrink the text.
  await page.addStyleTag({
    content: 'kit-balance { font-size: calc(3 * var(--kit-font-size-balance) * var(--kit-balance-fit, 1)) !important }',
  });
  assert.notEqual(await overflow(), 0);
  // The new width is what makes the control fit its text again; the added style alone left it too
  // wide.
  await page.setViewportSize({ width: 320, height: 844 });
  await becomes(overflow, 0);
});
