import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { setTimeout } from 'node:timers/promises';
import { startAppWithBank } from '../helpers/bank.mjs';
import { isOrder, openOrder, orders } from '../helpers/orders.mjs';

// `ORDER=paybill` tests the orders with this text in their address in all situations, and `ORDER=/` all orders. Without
// it, each order is tested in one situation.
const { ORDER } = process.env;

let app;
before(async () => {
  app = await startAppWithBank();
  // Only customers without insurances are offered a call and a meeting.
  app.bank.change('GET …/insurance-policies', '"insurances":[', '"insurances":[],"former":[');
});
after(() => app.stop());

/** Runs `work` for all things, four at a time, and returns the faults. */
async function tryAll(things, work) {
  const left = [...things];
  const faults = [];
  const worker = async () => {
    for (let next = left.shift(); next; next = left.shift()) faults.push(...(await work(next)));
  };
  await Promise.all(Array.from({ length: 4 }, worker));
  return faults;
}

/** Lets `act` answer the page's order in place of the bank. Other pages are not affected. */
const intercept = (page, row, act) =>
  page.route('**', (route) => (isOrder(row)(route.request()) ? act(route) : route.fallback()));
const refuse = (page, row) =>
  intercept(page, row, async (route) => {
    await setTimeout(1000);
    await route.fulfill({ status: 422 });
  });

/** The texts that the app shows on other pages if the customer has left the page of the order. */
const toldElsewhere = {
  refused: /Ikke gennemført/,
  lost: /Vi ved ikke, om det er gået igennem|Bekræftet af banken/,
};
const leave = async (page) => {
  // the browser asks before it leaves the page, and the customer stays
  page.on('dialog', (question) => question.dismiss());
  await page.keyboard.press('Escape');
  await page.goBack({ waitUntil: 'commit', timeout: 300 }).catch(() => undefined);
  await page
    .getByRole('link', { name: 'Indbakke' })
    .click({ timeout: 300 })
    .catch(() => undefined);
};

/** The situations that can follow the last press, and which text of the order must be shown then. */
const days = {
  'the bank says no': { prepare: refuse, tells: 'refused' },
  'the answer gets lost': {
    prepare: (page, row) => intercept(page, row, async (route) => void (await route.fetch(), await route.abort())),
    tells: 'lost',
  },
  'a firewall replaces the answer with its own page': {
    prepare: (page, row) =>
      intercept(page, row, async (route) => {
        await route.fetch();
        await route.fulfill({ contentType: 'text/html', body: '<!doctype html><title>Blocked</title>' });
      }),
    tells: 'lost',
  },
  'the browser sends again, and the bank says that it is done': {
    prepare: (page, row) =>
      intercept(page, row, async (route) => void (await route.fetch(), await route.fulfill({ status: 409, json: {} }))),
    tells: 'lost',
  },
  'the customer leaves at once': {
    prepare: refuse,
    afterwards: leave,
    tells: 'refused',
  },
  'the answer has a status that the app does not know': {
    prepare: (page, row) =>
      intercept(page, row, async (route) => {
        await route.fetch();
        await route.fulfill({ json: { status: 'LATER', approvalStatus: 'LATER' } });
      }),
    tells: 'lost',
    needsStatus: true,
  },
};

/** Presses the last button, and returns what is wrong with the result. */
async function pressLast(page, row, { prepare, afterwards, tells }) {
  const last = await row.goToLastPress(page);
  await prepare(page, row);
  const isButton = await last.evaluate((element) => element.matches('button'));
  let sent = 0;
  page.on('request', (request) => (sent += isOrder(row)(request) ? 1 : 0));
  const order = page.waitForRequest(isOrder(row)); // if the customer leaves before this request, the order is cancelled
  await last.click({ clickCount: isButton ? 2 : 1 });
  await order;
  await (afterwards ?? (() => page.keyboard.press('Escape')))(page);
  // If `refused` and `lost` are the same text, a failed request doesn't mean that the order was refused.
  const elsewhere = toldElsewhere[row.refused === row.lost ? 'lost' : tells];
  const told = page.getByText(row[tells]).or(afterwards ? page.getByText(elsewhere) : page.getByText(row[tells]));
  await told.first().waitFor({ timeout: 30_000 });
  return sent === 1 || row.onlyAsks ? [] : [`sent ${sent} times`];
}

test('sends a change once, and shows whether it was done, refused, or has an unknown outcome', async () => {
  const mine = orders
    .map((row, index) => {
      const possible = Object.entries(days).filter(([, { needsStatus }]) => row.hasStatus || !needsStatus);
      return { row, days: ORDER ? possible : [possible[(index + 1) % possible.length]] };
    })
    .filter(({ row }) => row.sends.includes(ORDER ?? ''));
  const faults = await tryAll(mine, async ({ row, days }) => {
    app.bank.delay(row.sends, 1000);
    const wrong = [];
    for (const [day, events] of days) {
      const found = await orderOn(events, row).catch(({ message }) => [message]);
      wrong.push(...found.map((what) => `${row.sends}, ${day}: ${what}`));
    }
    return wrong;
  });
  assert.deepEqual(faults, []);
});

async function orderOn(events, row) {
  const page = await openOrder(app, row);
  try {
    return await pressLast(page, row, events);
  } finally {
    await page.close();
  }
}

/**
 * These fields must not be left out: without them the bank doesn't offer the order, or the test can't find it by its
 * name.
 */
const needed = [
  ...['canBlockCard', 'isActivationPossible', 'stoppable', 'deletable', 'requiresAction', 'suspiciousPaymentStatus'],
  ...['createFixedTransferAllowed', 'createPaymentServiceAllowed', 'externalAccounts', 'providerStatus', 'isBlocked'],
  ...['amount', 'awaitingTransactionsSummary', 'category', 'date', 'detailLines', 'email', 'id', 'orderId'],
  ...['cardTransactionDetails', 'description', 'heading', 'iconName', 'smallText'],
  ...['pageTitle', 'phoneNumber', 'providerLogoUrl', 'subtitle', 'text', 'title', 'valuation'],
];

test('an order can be placed with minimal answers from the bank', async () => {
  needed.forEach((name) => app.bank.kept.add(name));
  const faults = [];
  for (const [turn, minimalAnswers] of ['absent', 'null', 'odd rows', 'numbers'].entries()) {
    app.bank.minimalAnswers = minimalAnswers;
    const mine = orders
      .filter(({ sends }, index) => (ORDER ? sends.includes(ORDER) : index % 16 === turn * 4))
      .filter(({ needsAll }) => minimalAnswers !== 'odd rows' || !needsAll);
    const found = await tryAll(mine, (row) => makeOrder(row).catch(({ message }) => [`${row.sends}: ${message}`]));
    faults.push(...found.map((what) => `${minimalAnswers}, ${what}`));
  }
  assert.deepEqual(faults, []);
});

async function makeOrder({ at, sends, lost, done = lost, ...row }) {
  const page = await openOrder(app, { ...row, at: app.bank.addressOf(at) });
  page.setDefaultTimeout(30_000);
  try {
    const last = await row.goToLastPress(page);
    // `addressOf` replaces all numbers in an address, but not every number is an id. Accept both forms.
    const isThis = (request) => [sends, app.bank.addressOf(sends)].some((each) => isOrder({ sends: each })(request));
    const [answer] = await Promise.all([page.waitForResponse((response) => isThis(response.request())), last.click()]);
    assert.ok(answer.ok(), `answered with ${answer.status()}`);
    // Some changes are visible on the page, but there is no message.
    if (!done.startsWith('Vi ved')) await page.getByText(done).first().waitFor();
    return [];
  } finally {
    await page.close();
  }
}
