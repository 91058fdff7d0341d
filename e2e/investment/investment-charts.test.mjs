/*
 * Sets up a chart for one security and then explores it. The settings add a comparison, the
 * customer's own trades and an average, and the header of the chart shows what was chosen. After
 * that, the keyboard moves to the oldest point, and the mouse enlarges a part and goes back to the
 * whole. The order matters, since the later steps need the data of five years.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { startApp } from '../helpers/app.mjs';

let app;
before(async () => (app = await startApp()));
after(() => app.stop());

test('compares securities in a chart, and reads and enlarges it by mouse and keyboard', async () => {
  const page = await app.openPage({ viewport: { width: 390, height: 844 }, timezoneId: 'Europe/Copenhagen' });
  // The clock must be set before the page loads. With the date and the time zone fixed, five years
  // back is always 2021, which the checks below rely on.
  await page.clock.install({ time: new Date('2026-10-14T12:00:00Z') });
  await page.addInitScript(() => (sessionStorage['dk.tmq.mock'] = 'true'));
  await page.goto(`${app.url}tmq/investment/core/securities/security/klintholm`);
  const header = page.locator('cx3-chart-header');
  // The chart is a slider to assistive tools: it takes keys, and its value text describes the
  // chosen point.
  const chart = page.locator('cx3-chart').getByRole('slider');

  await page.getByTestId('chart-settings').click();
  await page.getByTestId('add-comparison').click();
  await page.getByText('København 25').click();
  await page.getByTestId('add-buysell').click();
  await page.locator('cx3-buy-sell-modal').getByText('Frie midler').click();
  await page.getByTestId('sma-enabled-1').click();
  // An average over 1 day or less is refused: the smallest period is 2, and saving stays blocked
  // until it is valid.
  await page.getByTestId('sma-period-1').fill('1');
  await page.getByText('Vælg mindst 2').waitFor();
  assert.ok(await page.getByTestId('save').isDisabled());
  await page.getByTestId('sma-period-1').fill('20');
  await page.getByTestId('save').click();
  await header.getByText('København 25').waitFor();
  await header.getByText('Gennemsnit (20)').waitFor();

  // In the loop below, each wait for "2021" becomes the loop's condition: found gives false and
  // ends it, while two seconds without it give true and another "Home".
  await page.getByRole('tab', { name: '5 år' }).click();
  await header.getByText('Kurs').waitFor();
  // Repeat the key until the data for five years is loaded. Before that, "Home" goes to the start of the previous
  // period.
  do await chart.press('Home');
  while (
    await header
      .getByText('2021')
      .waitFor({ timeout: 2000 })
      .then(
        () => false,
        () => true,
      )
  );
  assert.match(await chart.getAttribute('aria-valuetext'), /2021: Klintholm Pharma B \d/);

  const { x, y, width } = await chart.boundingBox();
  // 40% of the width is about two years after October 2021, hence 2023 in the header.
  await page.mouse.move(x + width * 0.4, y + 90);
  await header.getByText('2023').waitFor();
  await page.mouse.down();
  // Dragging from 40% to 60% selects a fifth of the chart. The steps send moves in between, as a
  // real drag does.
  await page.mouse.move(x + width * 0.6, y + 90, { steps: 3 });
  await page.mouse.up();
  await page.getByRole('button', { name: 'Vis det hele' }).click();
  // The button exists only while a part is enlarged, so its absence shows that the whole period is
  // back.
  await page.getByRole('button', { name: 'Vis det hele' }).waitFor({ state: 'detached' });
});
