import { setTimeout } from 'node:timers/promises';

/**
 * Returns the window that `press` opens. If an answer takes more than five seconds, as on a slow machine, the browser
 * blocks the window. Then this function presses the app's button for it.
 */
export async function openedBy(page, press) {
  const opened = page.waitForEvent('popup');
  const show = page.getByRole('button', { name: 'Vis vinduet' });
  await press();
  while (!(await Promise.race([opened, setTimeout(200)]))) if (await show.isVisible()) await show.click();
  return opened;
}
