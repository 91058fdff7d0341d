import { setTimeout } from 'node:timers/promises';

/**
 * Returns the window that `press` opens. A browser lets a page open a window only in the five seconds after a press,
 * but on a slow machine an answer may take longer. So this function runs scripts in the page, which count as presses.
 */
export async function openedBy(page, press) {
  const opened = page.waitForEvent('popup');
  await press();
  while (!(await Promise.race([opened, setTimeout(1000)]))) await page.evaluate(() => undefined);
  return opened;
}
