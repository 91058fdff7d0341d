/*
 * Tests the ways to a security other than its own address: search, a theme and the news. Each test
 * opens one investment page with mock data and follows links until the title of the expected page
 * appears. heading does that check, and it also makes sure that the new page is there before the
 * next step.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { startApp } from '../helpers/app.mjs';
import { openedBy } from '../helpers/opened-window.mjs';

let app;
before(async () => (app = await startApp()));
after(() => app.stop());

async function openInvestments(path, width = 390) {
  const page = await app.openPage({ viewport: { width, height: 844 } });
  await page.addInitScript(() => (sessionStorage['dk.tmq.mock'] = 'true'));
  await page.goto(`${app.url}tmq/investment/core/${path}`);
  return page;
}
/**
 * Only a title of level 1 counts, as the same name can stand in the list that was just left.
 */
const heading = (page, name) => page.getByRole('heading', { name, level: 1 }).waitFor();

test('searches for a security by name and type, and keeps the result after "back"', async () => {
  const page = await openInvestments('search');
  // Searches anew at each use, so it also serves for the list after "back".
  const found = page.locator('cx3-search-results-item h3');
  await page.getByRole('heading', { name: 'Mest søgte' }).waitFor();
  // "nor" fits both Norden Indeks KL and Nordvind Energi. Choosing "Aktier" must then remove the
  // first, which shows that the type filter works on top of the name.
  await page.getByRole('searchbox').fill('nor');
  await found.filter({ hasText: 'Norden Indeks KL' }).waitFor();
  await page.getByRole('tab', { name: 'Aktier' }).click();
  await found.filter({ hasText: 'Norden Indeks KL' }).waitFor({ state: 'detached' });
  await found.filter({ hasText: 'Nordvind Energi' }).click();
  await heading(page, 'Nordvind Energi');
  await page.goBack();
  // Exactly one result means that both the text and the type were kept. With the text alone,
  // Norden Indeks KL would be back.
  assert.deepEqual(await found.allTextContents(), ['Nordvind Energi']);
});

test('a theme links to its document and its companies', async () => {
  const page = await openInvestments('themes/green', 1280);
  // The document opens in a window of its own, which is closed before going on with the theme
  // page.
  const pdf = await openedBy(page, () => page.getByText('Læs hele artiklen').click());
  await pdf.close();
  await page.getByRole('button', { name: 'Granholm Skog' }).click();
  await heading(page, 'Granholm Skog');
});

test('loads more news when the customer scrolls, with links to their securities', async () => {
  const page = await openInvestments('news/articles');
  const articles = page.locator('cx3-news-articles-list-item');
  await articles.first().waitFor();
  const count = await articles.count();
  await articles.last().scrollIntoViewIfNeeded();
  // nth counts from 0, so nth(count) is the first article beyond those loaded at the start: with
  // 10 articles, it is the eleventh.
  await articles.nth(count).waitFor();
  await articles.filter({ hasText: 'Klintholm Pharma' }).first().click();
  await heading(page, 'Klintholm Pharma løfter forventningerne til året');
  // The click needs exactly one match, so the article must link to a single security.
  await page.locator('cx3-security-list-item').click();
  await heading(page, 'Klintholm Pharma B');
});
