/*
 * Tests transfers and bill payments from the menu to the balances on the start page, which prove
 * how much money moved. The first group runs in mock mode with a new page for each test. The
 * second runs against a bank server that can delay or lose answers, and its tests share one page,
 * one login and one set of balances, so their order matters. The helpers at the top serve both
 * groups: startPayment enters the amount, the transfer helpers choose a recipient, and
 * expectBalances closes the receipt and reads the result.
 */
import assert from 'node:assert/strict';
import { after, before, describe, test } from 'node:test';
import { startApp } from '../helpers/app.mjs';
import { startAppWithBank } from '../helpers/bank.mjs';
import { becomes } from '../helpers/becomes.mjs';
import { openedBy } from '../helpers/opened-window.mjs';
import { skipWeekend } from '../helpers/skip-weekend.mjs';

const SAVINGS = 'Opsparingskonto';
// Runs in the test process; the pages run the same function as an init script.
skipWeekend();

/** Starts a payment from the menu, as a customer does, and enters the amount. */
async function startPayment(page, kind, amount) {
  await page.getByRole('link', { name: 'Overfør og betal' }).click();
  await page.getByRole('button', { name: kind }).click();
  // keyboard.type sends keys to whatever has the focus, so digits typed before the field is
  // focused would be lost.
  await page.locator('tmq-select-amount input:focus').waitFor({ state: 'attached' });
  await page.keyboard.type(amount);
  await page.getByTestId('button-continue').click();
}
async function transferToSavings(page, amount) {
  await startPayment(page, 'Overfør penge', amount);
  // The search stays inside the destination list because the account's name can also appear
  // elsewhere on the page.
  await page.locator('tmq-select-destination').getByText(SAVINGS, { exact: true }).click();
}
async function transferToSomebodyNew(page, amount) {
  await startPayment(page, 'Overfør penge', amount);
  await page.getByText('Anden konto').click();
  await page.getByLabel('Reg.nr.').fill('5479');
  await page.getByLabel('Kontonummer').fill('1234567');
  await page.getByRole('button', { name: 'Vælg kontoen' }).click();
}
/**
 * Returns a locator, which is looked up again at each use, so the same helper can click the button
 * and later prove that it is gone.
 */
const confirm = (page) => page.getByRole('button', { name: 'Fortsæt', exact: true });
const confirmSummary = (page) => page.locator('#summary-confirm-button');
const hasEnded = (page) => page.getByRole('heading', { name: 'Godkendt', exact: true }).waitFor();
/** Checks the balances on the start page, which show how much money was really transferred. */
async function expectBalances(page, ...balances) {
  await page.getByRole('button', { name: 'Luk' }).last().click();
  await page.getByRole('link', { name: 'Overblik' }).click();
  // Each balance is waited for, so a wrong amount shows up as a timeout and not as a failed
  // comparison.
  for (const balance of balances) await page.getByText(balance).first().waitFor();
}

describe('in mock mode', () => {
  let app;
  before(async () => (app = await startApp()));
  after(() => app.stop());

  async function openApp(mockUser = '') {
    const page = await app.openPage({ viewport: { width: 1280, height: 800 } });
    await page.addInitScript(skipWeekend);
    await page.addInitScript((user) => {
      sessionStorage['dk.tmq.mock'] = 'true';
      if (user) sessionStorage['selectedMockUserId'] = user;
    }, mockUser);
    await page.goto(`${app.url}tmq/for-you`);
    return page;
  }

  test("transfers money between the customer's accounts only once, even after several presses", async () => {
    const page = await openApp();
    await transferToSavings(page, '125,50');
    // The second click of the pair comes before the app has had time to move on, which is how a
    // double order could arise.
    await confirm(page).dblclick();
    await confirmSummary(page).dblclick();
    await hasEnded(page);
    // The accounts start at 24.318,65 and 186.400,00, and 125,50 moves once. A second transfer
    // would give 24.067,65 and 186.651,00.
    await expectBalances(page, '24.193,15', '186.525,50');
  });

  test('transfers money to a new recipient only after the signature', async () => {
    const page = await openApp();
    await transferToSomebodyNew(page, '1000');
    await confirm(page).click();
    await page.getByRole('heading', { name: 'Godkend overførsel' }).waitFor();
    // Closing the signature dialog must leave the transfer unsent and let the customer press the
    // button again. Only the second round signs.
    await page.getByRole('button', { name: 'Luk' }).last().click();
    await confirm(page).click();
    await page.getByRole('button', { name: 'Sign (mock)' }).click();
    await hasEnded(page);
    await expectBalances(page, '23.318,65');
  });

  test('pays all kinds of bills', async () => {
    const page = await openApp();
    // Slip type, creditor number and, where the type has one, payment ID. '+01' and '+73' have
    // none here, so that field is not filled in.
    const slips = [
      ['+01', '1234567'],
      ['+04', '1234567', '0000000000000018'],
      ['+15', '1234567', '0000000000000018'],
      ['+71', '12345678', '000000000000018'],
      ['+73', '12345678'],
      ['+75', '12345678', '0000000000000018'],
    ];
    for (const [index, [type, creditor, paymentId]] of slips.entries()) {
      await startPayment(page, 'Betal en regning', '100');
      await page.getByText(type, { exact: true }).click();
      if (paymentId) await page.getByLabel('Betalings-id').fill(paymentId);
      await page.getByLabel('Kreditornummer').fill(creditor);
      await page.getByRole('button', { name: 'Vælg regningen' }).click();
      await confirm(page).click();
      await page.getByRole('button', { name: 'Sign (mock)' }).click();
      await hasEnded(page);
      // The payments add up in one page: from 24.318,65 the first slip leaves 24.218,65 and the
      // sixth 23.718,65. The Danish locale writes the number as the page does.
      await expectBalances(page, (24218.65 - index * 100).toLocaleString('da'));
    }
  });
});

// State carries over from test to test. The balance goes from 24.218,65 to 24.217,65, stays there
// when the customer leaves, and ends at 24.117,65 after the bill. A test that is added, removed or
// moved changes the expected balances and request counts of those after it.
describe('if the answer to an order is lost', { timeout: 400_000 }, () => {
  let app;
  let page;
  before(async () => {
    app = await startAppWithBank();
    page = await app.openPage();
    // Set on the context and not on the page, so that windows opened by the page, such as the one
    // for signing, get it too.
    await page.context().addInitScript(skipWeekend);
    await page.goto(app.url);
    await page.getByRole('button', { name: 'Log på' }).click();
    await page.getByText('Karla Vestermark').click();
    await page.waitForURL('**/tmq/**');
  });
  after(() => app.stop());

  /**
   * The bank processes the request, but the app gets no answer. (If only the connection broke, the browser would repeat
   * the request by itself.)
   */
  const loseAnswer = (path) =>
    page.route(
      `**${path}`,
      async (route) => {
        // fetch waits for the bank's response, so the order is already processed when abort makes
        // the request fail in the app. Just one request is treated this way; the next one to the
        // path goes through.
        await route.fetch();
        await route.abort();
      },
      { times: 1 },
    );
  const endsUnknown = () =>
    page.getByRole('heading', { name: 'Vi ved endnu ikke, om betalingen er gået igennem' }).waitFor();
  // Counts since the bank started, not since the test began, so expected numbers include the
  // requests of earlier tests.
  const count = (path) =>
    app.bank.requests.filter(({ method, path: asked }) => method === 'POST' && asked.endsWith(path)).length;

  test("doesn't send the transfer again, and the money was transferred once", async () => {
    await loseAnswer('/transfer2/confirm');
    await transferToSavings(page, '100');
    await confirm(page).click();
    await confirmSummary(page).click();
    await endsUnknown();
    // With the outcome unknown, the button that could send the order again must be gone.
    assert.equal(await confirm(page).count(), 0);
    await expectBalances(page, '24.218,65', '186.500,00');
    assert.equal(count('/transfer2/confirm'), 1);
  });

  test('the browser asks before a reload during a transfer, and the app shows the outcome', async () => {
    // The delay keeps the order open long enough for the reload to fall in the middle of it.
    app.bank.delay('POST …/transfer2/confirm', 3000);
    await transferToSavings(page, '1');
    await confirm(page).click();
    await confirmSummary(page).click();
    // One confirmation came from the previous test, so 2 means that this order has reached the
    // bank.
    await becomes(() => count('/transfer2/confirm'), 2);
    // Both the handler and the waiter must exist before the reload triggers the question.
    // Dismissing it keeps the page, so the app can still receive the answer.
    page.once('dialog', (question) => question.dismiss());
    const asked = page.waitForEvent('dialog');
    await page.evaluate(() => location.reload());
    assert.equal((await asked).type(), 'beforeunload');
    await hasEnded(page);
    await expectBalances(page, '24.217,65', '186.501,00');
  });

  test("a customer who leaves before the signature is prepared isn't asked to sign, and pays nothing", async () => {
    const windows = [];
    // Collects windows from here on, so a signing window that opens late is noticed too.
    page.on('popup', (opened) => windows.push(opened));
    app.bank.delay('POST …/transfer2/prepare', 1500);
    await transferToSomebodyNew(page, '50');
    const isPreparation = (request) => request.url().endsWith('/transfer2/prepare');
    // The request may finish or be cancelled when the customer leaves, and either ends the wait.
    // Both waiters are set up before the click so that the event can't be missed, and Promise.any
    // ignores the one that never comes.
    const isOver = Promise.any(
      ['requestfinished', 'requestfailed'].map((end) => page.waitForEvent(end, isPreparation)),
    );
    await confirm(page).click();
    await becomes(() => count('/transfer2/prepare'), 1);
    await page.keyboard.press('Escape');
    await page.getByRole('button', { name: 'Luk uden at sende' }).click();
    await page.locator('tmq-transfer-and-paybill').waitFor({ state: 'detached' });
    // Checking earlier would prove little, since a signing window could still open once the
    // preparation is answered.
    await isOver;
    await page.getByRole('link', { name: 'Overblik' }).click();
    await page.getByText('24.217,65').first().waitFor();
    assert.deepEqual([windows.length, count('/transfer2/status')], [0, 0]);
  });

  test("doesn't pay a signed bill again", async () => {
    await loseAnswer('/paybill/status');
    await startPayment(page, 'Betal en regning', '100');
    await page.getByText('+73', { exact: true }).click();
    await page.getByLabel('Kreditornummer').fill('12345678');
    await page.getByRole('button', { name: 'Vælg regningen' }).click();
    // The click is passed as a function so that openedBy can run it itself and hand back the
    // window that it opens.
    const signing = await openedBy(page, () => confirm(page).click());
    await signing.getByRole('button', { name: 'Godkend' }).click();
    await endsUnknown();
    assert.equal(await confirm(page).count(), 0);
    await expectBalances(page, '24.117,65');
    assert.equal(count('/paybill/prepare'), 1);
    // The one status request is the one whose answer was lost, so the app neither asked again nor
    // prepared a new payment.
    assert.equal(count('/paybill/status'), 1);
  });

  test('creates a recurring transfer once, even if the browser repeats the request', async () => {
    const path = '/recurringpayments/transfer';
    await page.goto(new URL('/tmq/recurring-payments', app.url).href);
    await page.getByRole('button', { name: 'Opret', exact: true }).click();
    await page.getByText('Opret fast overførsel').click();
    await page.locator('tmq-select-amount input').fill('250');
    await page.getByTestId('button-continue').click();
    await page.locator('tmq-select-destination').getByText(SAVINGS, { exact: true }).click();
    app.bank.fail(`POST …${path}`, 'lost');
    await confirm(page).click();
    await confirmSummary(page).click();
    const row = page.locator('tmq-recurring-payments-list kit-item', { hasText: SAVINGS });
    await row.first().waitFor({ state: 'attached' });
    // Two requests but one row: the bank must recognise the browser's repeat as the same order.
    // The row is awaited first because count() doesn't wait.
    assert.equal(count(path), 2);
    assert.equal(await row.count(), 1);
  });
});
