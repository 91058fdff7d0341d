/*
 * Checks the graphs that a customer sees on the risk insurance page, in two ways. values compares
 * the complete table of a graph, so a missing, extra or moved row fails the test. isDrawn looks at
 * the pixels of the canvas, which the table says nothing about. Both take the element name of a
 * graph, which is there after its tab has been chosen.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { startApp } from '../helpers/app.mjs';

let app;
before(async () => (app = await startApp()));
after(() => app.stop());

function openCover(user = '') {
  return app.openMockPage('tmq/risk-insurance', user);
}
const choose = (page, name) => page.getByRole('tab', { name, exact: true }).click();

/** Reads the name and the amount of each column from the table that screen readers read aloud. */
async function values(page, graph) {
  const rows = page.locator(`${graph} kit-chart tr`);
  // evaluateAll doesn't wait and would return an empty list if the table weren't there yet.
  await rows.first().waitFor({ state: 'attached' });
  // The cells of a row are joined, so "Indkomst nu" and "38.500" become "Indkomst nu: 38.500".
  return rows.evaluateAll((rows) =>
    rows.map((row) => [...row.cells].map(({ textContent }) => textContent.trim()).join(': ')),
  );
}
/** Waits until the graph is really drawn, because the table exists without it. */
const isDrawn = (page, graph) =>
  page.waitForFunction((graph) => {
    // This runs in the browser until it returns true. An untouched canvas has only zeros as its
    // color and opacity bytes, so one other byte proves that something is painted.
    const canvas = document.querySelector(`${graph} canvas`);
    const { data } = canvas.getContext('2d').getImageData(0, 0, canvas.width, canvas.height);
    return data.some(Boolean);
  }, graph);

test('shows each cover next to the recommended one, with the insurances behind it', async () => {
  const page = await openCover();
  assert.deepEqual(await values(page, 'loss-of-wage-earning-capacity-graph'), [
    'Indkomst nu: 38.500',
    'Ved sygdom: 24.000',
  ]);
  await isDrawn(page, 'loss-of-wage-earning-capacity-graph');
  await choose(page, 'Kritisk sygdom');
  // The first column is the sum of the others: 150.000 + 100.000 = 250.000.
  assert.deepEqual(await values(page, 'critical-illness-graph'), [
    'Engangsbeløb: 250.000',
    'Quillmar: 150.000',
    'Fagenes Pensionskasse: 100.000',
  ]);
  await choose(page, 'Død');
  // The recommended amount is 5 × 462.000, the yearly income behind the 38.500 a month above.
  assert.deepEqual(await values(page, 'yearly-income-graph'), ['5 × årsindkomst: 2.310.000', 'Udbetaling: 1.774.000']);
  await choose(page, 'Dækning af gæld');
  assert.deepEqual(await values(page, 'debt-coverage-graph'), ['Gæld: 8.364.000', 'Udbetaling*: 1.241.800']);
  await isDrawn(page, 'debt-coverage-graph');

  await choose(page, 'Sygdom');
  await page.getByRole('button', { name: 'Sundhedssikring' }).click();
  await page.getByText('Halmora', { exact: true }).click();
  await page.getByText('Undersøgelse og behandling').waitFor();
  await page.getByRole('button', { name: 'Ring til Halmora' }).click();
  await page.getByRole('link', { name: '85 12 60 00' }).waitFor();
});

test('shows examples to a customer without cover and income, until he enters his income', async () => {
  const page = await openCover('Risk insurance - no cover');
  await page.getByLabel('Indkomst om måneden før skat').fill('30000');
  await page.getByRole('button', { name: 'Vis min dækning' }).click();
  // Examples are shown until the income is entered. Wait for the form to go, or values could read
  // the table of the example.
  await page.getByLabel('Indkomst om måneden før skat').waitFor({ state: 'detached' });
  assert.deepEqual(await values(page, 'loss-of-wage-earning-capacity-graph'), [
    'Indkomst nu: 30.000',
    'Ved sygdom: Ingen',
  ]);
  await choose(page, 'Død');
  // 30.000 a month is 360.000 a year, and 4 × 360.000 = 1.440.000. The factor is 4 here, but 5 for
  // the customer in the test above. A missing cover reads "Ingen", not 0.
  assert.deepEqual(await values(page, 'yearly-income-graph'), ['4 × årsindkomst: 1.440.000', 'Udbetaling: Ingen']);
});
