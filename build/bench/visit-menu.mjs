import { answerAtOnce } from './open-account.mjs';

/** Opens the start page in mock mode. Returns the addresses in the menu, the start page last. */
export async function openMenu(page, url) {
  await answerAtOnce(page);
  await page.setViewportSize({ width: 1280, height: 844 });
  await page.goto(`${url}tmq/for-you`);
  const rows = page.locator('web-sidebar a[href^="/tmq"]');
  await rows.nth(10).waitFor();
  await page.waitForTimeout(1000); // the work that the app does at its start must not be measured here
  const [start, ...others] = new Set(await rows.evaluateAll((links) => links.map((link) => link.getAttribute('href'))));
  return [...others, start];
}

/** Clicks each row of the menu. Returns, by address, how long it took until the page showed its heading. */
export async function visitAll(page, addresses) {
  const times = new Map();
  for (const address of addresses) {
    const time = await page.evaluate(async (address) => {
      const headings = () =>
        [...document.querySelectorAll('h1')].filter((heading) => heading.checkVisibility({ visibilityProperty: true }));
      const former = new Set(headings());
      const start = performance.now();
      [...document.querySelectorAll(`web-sidebar a[href="${address}"]`)].at(-1).click();
      while (!headings().some((heading) => !former.has(heading))) {
        if (performance.now() - start > 30_000) throw new Error(`${address} does not open`);
        await new Promise(requestAnimationFrame);
      }
      return performance.now() - start;
    }, address);
    times.set(address, time);
    await page.waitForTimeout(300); // lets the page finish, so that the next one isn't slowed down
  }
  return times;
}
